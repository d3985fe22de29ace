/*
 * Controls the confirm button of the tutorial. Initialize stores the click handler and hides the
 * button; ShowWithAnimation brings it up and lets it take input only when the fade has ended.
 */
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>The button comes when there is something to confirm, and works when it is fully there.</summary>
public sealed class OkButtonController : OrvaneSceneObject
{
    [Field] private Node _okButtonHolder = null!;
    [Field] private FadeAnimation _okButtonFadeInAnimation = null!;
    [Field] private Graphic _buttonRaycastTarget = null!;

    public Action? OnButtonClicked { get; set; }

    public void Initialize(Action onClicked)
    {
        OnButtonClicked = onClicked;
        SetActive(false);
        // Input is switched off apart from visibility, because the button is already active while
        // it fades in.
        SetRaycastTargetOnButton(false);
    }

    public void ShowWithAnimation()
    {
        SetActive(true);
        _okButtonFadeInAnimation.StartAnimation(() => SetRaycastTargetOnButton(true));
    }

    /// <summary>
    /// Does nothing while no handler is set.
    /// </summary>
    public void OnClickButton() => OnButtonClicked?.Invoke();

    public void SetActive(bool isActive) => _okButtonHolder.SetActive(isActive);

    public void SetRaycastTargetOnButton(bool isTarget) => _buttonRaycastTarget.TakesInput = isTarget;
}
