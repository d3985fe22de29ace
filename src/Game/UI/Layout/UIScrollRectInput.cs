using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>The scroll view of the menu's lists and strips: the wheel moves it smoothly, and it tells when it has come to rest.</summary>
public class UIScrollRectInput : ScrollView
{
    private const float WheelStep = 200;

    /// <summary>The share of the wheel's way that is still to go after a second.</summary>
    private const float WheelGlide = 1e-8f;

    private float wheelWay;
    private Vector2 lastPlace;
    private bool isMoving;

    public Signal MovementStopped { get; } = new();

    /// <summary>How far the content can go.</summary>
    public float Overflow => Math.Max(0, IsVertical ? Content!.Height - Rectangle.Height : Content!.Width - Rectangle.Width);

    /// <summary>How far it has gone from the top, or from the left.</summary>
    public float Offset
    {
        get => IsVertical ? ContentY : -Content!.AnchoredPosition.X;
        set
        {
            var offset = float.IsFinite(value) ? Math.Clamp(value, 0, Overflow) : 0;
            Content!.AnchoredPosition = IsVertical ? Content.AnchoredPosition with { Y = offset } : Content.AnchoredPosition with { X = -offset };
        }
    }

    /// <summary>1 at the top, 0 at the end. Always a number, also for a list too short to scroll.</summary>
    public float GetPosition() => Overflow > 0 ? Math.Clamp(1 - Offset / Overflow, 0, 1) : 1;

    public void SetNormalizedPosition(float position) => SetPosition((1 - position) * Overflow);

    public void SetPosition(float offset)
    {
        StopMovement();
        wheelWay = 0;
        Offset = offset;
    }

    public void GlideTo(float offset) => wheelWay = Math.Clamp(offset, 0, Overflow) - Offset;

    public override void OnWheel(Press press)
    {
        StopMovement();
        GlideTo(Offset + wheelWay + GetTurnsOnward(press) * WheelStep);
    }

    public override void OnDragBegin(Press press)
    {
        wheelWay = 0;
        base.OnDragBegin(press);
    }

    protected override void OnLateUpdate()
    {
        if (wheelWay != 0)
        {
            var step = MathF.Abs(wheelWay) < 1 ? wheelWay : wheelWay * (1 - MathF.Pow(WheelGlide, GameTime.UnscaledDelta));
            wheelWay -= step;
            Offset += step;
        }

        base.OnLateUpdate();
        var wasMoving = isMoving;
        (isMoving, lastPlace) = (Content!.AnchoredPosition != lastPlace, Content.AnchoredPosition);
        if (wasMoving && !isMoving) MovementStopped.Invoke();
    }
}
