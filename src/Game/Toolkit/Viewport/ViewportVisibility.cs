namespace Orvane.Toolkit;

/// <summary>How much of an item of a long list is worth loading.</summary>
public enum ViewportVisibility
{
    /// <summary>On the screen.</summary>
    VisibleInInnerView = 0,

    /// <summary>Just above or below it.</summary>
    VisibleInOuterView = 1,

    /// <summary>Near, but passing too fast.</summary>
    SemiVisible = 2,

    Invisible = 3,
}
