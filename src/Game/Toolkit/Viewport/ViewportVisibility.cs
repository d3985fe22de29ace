using Orvane.Engine.Interface;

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

/// <summary>Tells all registered items once a frame how visible they are.</summary>
public interface IViewportVisibilityNotifier
{
    void Register(IViewportVisibilityNotificationReceiver receiver);
    void Unregister(IViewportVisibilityNotificationReceiver receiver);
    OrvaneEventSource<IViewportVisibilityNotificationReceiver> OnVisibilityChanged { get; set; }
    void Update();
}

public interface IViewportVisibilityNotificationReceiver
{
    /// <summary>Whose place counts; also the receiver's key.</summary>
    Rectangle VisibilityRect { get; }

    /// <summary>Once for each time that the item comes into view from far away.</summary>
    MutableAction<ViewportVisibility> OnFirstVisibleAfterNotVisible { get; set; }

    MutableAction<ViewportVisibility> OnViewChangedWhileVisible { get; set; }
    MutableAction<ViewportVisibility> OnVisible { get; set; }
    MutableAction OnSemiVisible { get; set; }
    MutableAction OnInvisible { get; set; }
    ViewportVisibility? Visibility { get; }

    /// <returns>Whether the visibility is another one now.</returns>
    bool TryRefreshVisibility(ViewportVisibility? visibility);
}
