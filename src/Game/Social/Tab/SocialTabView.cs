using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface ISocialTabView : IDisposable
{
    /// <summary>The parent of both screens.</summary>
    Node ContentContainer { get; }

    /// <summary>The parent of the loading screen.</summary>
    Node MainView { get; }

    void SetActiveState(bool isActive);

    /// <summary>A wait that lasts is explained to the player.</summary>
    void SetWaiting(bool isWaiting);
}

public sealed class SocialTabView : OrvaneSceneObject, ISocialTabView
{
    private const float SecondsBeforeHint = 3;
    private const float FadeSeconds = 0.3f;

    [Field] private Node contentContainer = null!;
    [Field] private Node mainContainer = null!;
    [Field] private Group waitingHint = null!;

    public Node ContentContainer => contentContainer;
    public Node MainView => mainContainer;

    public void SetActiveState(bool isActive) => SocialScreens.Show(this, isActive);

    public void SetWaiting(bool isWaiting)
    {
        if (this == null || waitingHint.Node.IsActive == isWaiting) return;

        Tween.KillAll(waitingHint);
        waitingHint.Alpha = 0;
        waitingHint.Node.SetActive(isWaiting);
        if (isWaiting) waitingHint.TweenAlpha(1, FadeSeconds).Delay(SecondsBeforeHint);
    }
}

internal static class SocialScreens
{
    /// <summary>A tab is told once more that it is inactive when its scene has gone already.</summary>
    public static void Show(Component view, bool isActive)
    {
        if (view != null) view.Node.SetActive(isActive);
    }
}
