/*
 * Shows the promoted game's icon and name on a panel that fades in, after which its content grows
 * to full size. The close button comes later, on a timer of its own. Closing runs the fade
 * backwards and then raises OnClose, while the store button raises its event and leaves the screen
 * open.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>Presents a sister game after the house video.</summary>
public sealed class OrvaneAdEndScreen : OrvaneSceneObject
{
    private const float FadeSeconds = 0.2f;
    private const float GrowSeconds = 0.15f;
    private const float SecondsBeforeClose = 3;

    [Field] private Image otherAppIcon = null!;
    [Field] private Text otherAppName = null!;
    [Field] private Group rootPanel = null!;
    [Field] private Node content = null!;
    [Field] private Node closeButton = null!;

    public OrvaneEventSource OnClose { get; set; } = new();
    public OrvaneEventSource OnOpenAppStoreClicked { get; set; } = new();

    /// <param name="appName">A term, or the name as it stands.</param>
    public void Show(string appName, Sprite? icon)
    {
        // The starting state is set before the node is activated, so nothing of an earlier showing
        // flashes up.
        closeButton.SetActive(false);
        content.LocalScale = Vector3.Zero;
        rootPanel.Alpha = 0;
        Node.SetActive(true);
        otherAppName.Content = Terms.TryTranslate(appName, out var translated) ? translated : appName;
        otherAppIcon.Sprite = icon;
        rootPanel.TweenAlpha(1, FadeSeconds).OnEnd(() => content.TweenScale(1, GrowSeconds));
        // The three seconds count from Show and not from the end of the tweens, which take 0.35
        // seconds together.
        Async.RunAfterTime(() => closeButton.SetActive(true), SecondsBeforeClose);
    }

    public void OnStoreButton() => OnOpenAppStoreClicked.Invoke();

    public void OnCloseButton()
    {
        // Hiding the button first keeps a second press during the fade from raising OnClose twice.
        closeButton.SetActive(false);
        rootPanel.TweenAlpha(0, FadeSeconds).OnEnd(() =>
        {
            Node.SetActive(false);
            OnClose.Invoke();
        });
    }
}
