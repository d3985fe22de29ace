using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

public enum TileState
{
    Locked = 0,

    /// <summary>Today's.</summary>
    Unlocked = 1,
    Claimed = 2,
}

/// <summary>What the small tiles of the week and the big one have in common.</summary>
public abstract class DayTile : OrvaneSceneObject
{
    /// <summary>1 to 7.</summary>
    [Field] protected int day;

    [Field] protected LocalisedLabel dayLabel = null!;
    [Field] protected TileRaysAnimation rays = null!;
    [Field] protected Image daySectionBackground = null!;

    /// <summary>Says that the day is still to come.</summary>
    [Field] protected Image mask = null!;

    /// <summary>The frame around today.</summary>
    [Field] protected Image mark = null!;

    [Field] protected List<Node> recoloured = [];

    public TileState State { get; protected set; }

    public Vector2 Middle => Node.ToWorld(new Vector3(Node.Rectangle!.Local.Center, 0)).AsVector2();

    protected void ShowState(Color mainColor, Color markColor)
    {
        var isToday = State == TileState.Unlocked;
        dayLabel.SetParameter("DAY", day.ToString(CultureInfo.InvariantCulture));
        dayLabel.Term = isToday ? "DailyLoginReward/today" : "DailyLoginReward/day";
        mark.Node.SetActive(isToday);
        mark.Color = markColor;
        mask.Node.SetActive(State == TileState.Locked);
        if (isToday) rays.PlayAnimation();
        else rays.PauseAnimation();

        foreach (var node in recoloured)
        {
            if (node.Get<Graphic>() is { } graphic) graphic.Color = mainColor;
            if (node.Get<Outline>() is { } outline) outline.Color = mainColor;
        }

        daySectionBackground.Color = Color.White;
    }
}

/// <summary>Turns its node without end, while it plays.</summary>
public sealed class TileRaysAnimation : OrvaneSceneObject
{
    // It moves the rim of a tile by hardly a pixel. In finer steps the whole picture was drawn three times as often for the same sight.
    private const float DegreesAtOnce = 0.5f;

    [Field] private Vector3 endRotation;
    [Field] private float duration = 1;

    private Tween? turning;

    private Tween Turning => turning ??= Tween.To(() => Vector3.Zero, angles => Node.LocalAngles = Vector3.Round(angles / DegreesAtOnce) * DegreesAtOnce, endRotation, duration)
        .Ease(Easing.Linear).Loop(-1).For(this);

    public void PlayAnimation() => Turning.Play();

    public void PauseAnimation() => turning?.Pause();

    protected override void OnDispose()
    {
        turning?.Kill();
        base.OnDispose();
    }
}
