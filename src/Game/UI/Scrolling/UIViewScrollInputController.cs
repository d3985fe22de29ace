using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Lets a tab's list be dragged while the tab is open, and brings it back to where it was.</summary>
public sealed class UIViewScrollInputController : OrvaneSceneObject
{
    [Field] private UIScrollRectInput scrollRectInput = null!;

    private string key = "";

    public void Initialize(string rememberPositionKey)
    {
        key = rememberPositionKey;
        Refresh(TransitionReason.Init);
    }

    public void Refresh(TransitionReason transitionReason) => scrollRectInput.Initialize(
        horizontalEnabled: true, verticalEnabled: true, key,
        shouldRestorePositionOnStart: transitionReason is TransitionReason.ChangedTab or TransitionReason.Init or TransitionReason.CloseCategory);

    public void BeforeOpened(TransitionReason reason)
    {
        Refresh(reason);
        scrollRectInput.IsEnabled = false;
    }

    public void OnOpened(TransitionReason reason) => scrollRectInput.IsEnabled = true;

    public void BeforeClosed(TransitionReason reason) => scrollRectInput.IsEnabled = false;

    public void OnClosed(TransitionReason reason) => scrollRectInput.IsEnabled = false;

    public void ResetScrollPosition() => scrollRectInput.SetNormalizedPosition(1);
}

/// <summary>Keeps touches from a tab while it comes or goes.</summary>
public sealed class UIViewInputBlockerController : OrvaneSceneObject
{
    [Field] private Node inputBlocker = null!;

    public void BeforeOpened(TransitionReason reason) => inputBlocker.SetActive(true);

    public void OnOpened(TransitionReason reason) => inputBlocker.SetActive(false);

    public void BeforeClosed(TransitionReason reason) => inputBlocker.SetActive(true);

    public void OnClosed(TransitionReason reason) { }
}
