using Orvane.Engine;
using Orvane.Engine.Interface;
using static Orvane.UI.UIScrollRectInput;

namespace Orvane.UI;

/// <summary>What a template says about one direction of a list.</summary>
public sealed class UIScrollRectInputInfo
{
    [Field] public bool IsSupported { get; private set; }
    [Field] public bool HasDefaultInputLogic { get; private set; } = true;
    [Field] public float StartingPosition { get; private set; } = 1;
    [Field] public bool RememberPosition { get; private set; } = true;
    [Field] public UIScrollRectDisabledEngineInput ScrollRect { get; private set; } = null!;
    [Field] public bool HasCustomInputRect { get; private set; }
    [Field] public Rectangle? CustomInputRT { get; private set; }
}

/// <summary>One direction of a list while it is open: where it is, and where it was the last time.</summary>
public sealed class ScrollData
{
    public readonly ScrollType scrollType;
    public readonly UIScrollRectInputInfo info;
    public float startNormalizedPosition;
    public bool wasStartPointerPositionInInputRect;

    private readonly bool enabled;
    private readonly Rectangle selfRT;
    private readonly string rememberPositionKey;
    private readonly bool shouldRestorePositionOnStart;
    private float? savedPosition;

    public ScrollData(
        ScrollType scrollType, bool enabled, UIScrollRectInputInfo info, Rectangle selfRT, string rememberPositionKey, bool shouldRestorePositionOnStart)
    {
        this.scrollType = scrollType;
        this.enabled = enabled;
        this.info = info;
        this.selfRT = selfRT;
        (this.rememberPositionKey, this.shouldRestorePositionOnStart) = (rememberPositionKey, shouldRestorePositionOnStart);
        SetStartPositionOrRestoreRemembered();
    }

    public bool IsEnabled => enabled && info.IsSupported;
    public bool ShouldChangePositionOnStart => info.IsSupported && info.HasDefaultInputLogic;
    public bool ShouldRememberPosition => ShouldChangePositionOnStart && info.RememberPosition;

    /// <summary>How much longer than the viewport the content is.</summary>
    public float Overflow => info.ScrollRect.Overflow[(int)scrollType];

    public Rectangle GetInputRT() => info.HasCustomInputRect ? info.CustomInputRT! : selfRT;

    public float GetNormalizedScrollRectPosition() => IsKnownType() ? info.ScrollRect.NormalizedPosition[(int)scrollType] : 0;

    public void SetNormalizedScrollRectPosition(float position)
    {
        if (!IsKnownType()) return;

        if (scrollType == ScrollType.Vertical) info.ScrollRect.VerticalPosition = position;
        else info.ScrollRect.HorizontalPosition = position;
    }

    /// <returns>Where the content has gone.</returns>
    public float SetScrollRectPosition(float realPosition)
    {
        var (half, content) = (Overflow / 2, info.ScrollRect.Content!);
        var place = content.LocalPosition;
        place[(int)scrollType] = realPosition < -half ? -half : Math.Min(realPosition, half);
        content.LocalPosition = place;
        return place[(int)scrollType];
    }

    public void SaveStartNormalizedPosition()
    {
        if (ShouldChangePositionOnStart) startNormalizedPosition = GetNormalizedScrollRectPosition();
    }

    public void SetStartPositionOrRestoreRemembered()
    {
        if (!ShouldChangePositionOnStart) return;

        info.ScrollRect.StopMovement();
        SetNormalizedScrollRectPosition(shouldRestorePositionOnStart && info.RememberPosition ? GetRememberedPosition() : GetStartingPosition());
    }

    public float GetStartingPosition() => info.StartingPosition;

    /// <summary>Within the list, whatever was stored.</summary>
    public float GetRememberedPosition() => Math.Clamp(Preferences.GetFloat(GetRememberPositionPrefsKey(), GetStartingPosition()), 0, 1);

    public void SetRememberedPosition(float position)
    {
        if (position == savedPosition || !float.IsFinite(position)) return;

        savedPosition = position;
        Preferences.SetFloat(GetRememberPositionPrefsKey(), position);
    }

    /// <summary>A list that a large window shows whole has no place, and keeps the one from before.</summary>
    public void SaveInputPositionToPrefsIfNeeded()
    {
        if (ShouldRememberPosition && Overflow > 0) SetRememberedPosition(GetNormalizedScrollRectPosition());
    }

    public string GetRememberPositionPrefsKey() => $"UIScrollRectInput.{rememberPositionKey}.{scrollType}";

    private bool IsKnownType()
    {
        if (scrollType is ScrollType.Horizontal or ScrollType.Vertical) return true;

        OVL.Error("Wrong scroll type");
        return false;
    }
}
