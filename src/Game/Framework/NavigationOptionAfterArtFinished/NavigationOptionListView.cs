using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Framework;

/// <summary>The bar below the finished picture.</summary>
public sealed class NavigationOptionListView : OrvaneSceneObject
{
    private const float FadeSeconds = 0.25f;

    [Field] private Group canvasGroup = null!;

    public OrvaneEventSource OnNextButtonClicked { get; set; } = new();

    public void ShowPanel()
    {
        Node.SetActive(true);
        canvasGroup.TweenAlpha(1, FadeSeconds).Ease(Easing.OutCubic).OnEnd(() => canvasGroup.IsInteractable = canvasGroup.BlocksInput = true);
    }

    public void HidePanel()
    {
        canvasGroup.Alpha = 0;
        canvasGroup.IsInteractable = canvasGroup.BlocksInput = false;
        Node.SetActive(false);
    }

    public void OnNextButton() => OnNextButtonClicked.Invoke();
}
