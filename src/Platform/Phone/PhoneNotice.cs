using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>A notification: a banner that drops from the top of the window for some seconds. A newer one takes its place.</summary>
public sealed class PhoneNotice : Behaviour
{
    private const float DropSeconds = 0.25f;
    private const float StaySeconds = 6;
    private const float Margin = 24;

    private static PhoneNotice? current;

    [Field] private Rectangle banner = null!;
    [Field] private Image icon = null!;
    [Field] private Text title = null!;
    [Field] private Text text = null!;
    [Field] private RawImage picture = null!;
    [Field] private Node pictureFrame = null!;
    private Action? onOpened;
    private float dropped;
    private float timeLeft = StaySeconds;

    /// <param name="title">In the player's language, like the text.</param>
    /// <param name="text">Two lines at most are shown.</param>
    /// <param name="picture">The notice destroys it.</param>
    /// <param name="opened">Called when the player taps the notice.</param>
    public static void Show(string title, string text, Texture? picture, Action opened)
    {
        if (current != null) current.Close();

        current = PlatformViews.Open<PhoneNotice>("Prefabs/Phone/Notice");
        (current.title.Content, current.text.Content, current.onOpened) = (title, text, opened);
        current.icon.Sprite = InstalledApp.Running.Icon;
        current.picture.Texture = picture;
        current.pictureFrame.SetActive(picture != null);
    }

    public void Open()
    {
        var opened = onOpened;
        Close();
        opened?.Invoke();
    }

    public void Close() => (timeLeft, onOpened) = (0, null);

    protected override void OnUpdate()
    {
        var step = Math.Min(GameTime.UnscaledDelta, 0.05f);
        timeLeft -= step;
        dropped = Math.Clamp(dropped + (timeLeft > 0 ? step : -step) / DropSeconds, 0, 1);
        banner.AnchoredPosition = banner.AnchoredPosition with { Y = float.Lerp(-Margin, banner.Size.Y + Margin, MathF.Pow(1 - dropped, 3)) };
        if (timeLeft <= 0 && dropped == 0) Destroy(Node);
    }

    protected override void OnDestroyed() => Destroy(picture.Texture as Texture);
}
