using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform.Ads;

/// <summary>A short film above everything else. One with a reward may be left at any time, without the reward; a break only at its end.</summary>
public sealed class FilmView : Behaviour
{
    private const int Seconds = 5;
    private const float LinesFadeSeconds = 0.6f;
    private const float FadeSeconds = 0.2f;

    /// <summary>The second half of a double click must not close the film that the first half has opened.</summary>
    private const float DeafSeconds = 0.4f;

    private const float PencilSpeed = 6;

    [Field] private List<string> pictures = [];
    [Field] private List<string> titles = [];
    [Field] private Group whole = null!;
    [Field] private RawImage colors = null!;
    [Field] private RawImage lines = null!;
    [Field] private Group drawing = null!;
    [Field] private Rectangle pencil = null!;
    [Field] private Text title = null!;
    [Field] private Image ring = null!;
    [Field] private Text count = null!;
    [Field] private Node rewardHint = null!;
    [Field] private Node breakHint = null!;
    [Field] private Node closeButton = null!;
    [Field] private List<Node> whilePlaying = [];
    [Field] private List<Node> whenEarned = [];

    private FilmPicture? picture;
    private Action<bool>? onClosed;
    private bool isRewarded;
    private bool isClosing;
    private float time;
    private int secondsLeft = Seconds;

    /// <param name="closed">Hears once whether the film was seen to its end.</param>
    public void Play(int number, bool hasReward, Action<bool> closed)
    {
        picture = new FilmPicture(pictures[number % pictures.Count]);
        (isRewarded, onClosed) = (hasReward, closed);
        title.Content = titles[number % titles.Count];
        colors.Texture = picture.Colors;
        lines.Texture = picture.Lines;
        whole.Alpha = 0;
        rewardHint.SetActive(hasReward);
        breakHint.SetActive(!hasReward);
        closeButton.SetActive(hasReward);
    }

    public void Close() => isClosing |= time >= (isRewarded ? DeafSeconds : Seconds);

    protected override void OnUpdate()
    {
        if (picture is null) return;

        var step = Math.Min(GameTime.UnscaledDelta, 0.1f);
        whole.Alpha = Math.Clamp(whole.Alpha + (isClosing ? -step : step) / FadeSeconds, 0, 1);
        if (isClosing)
        {
            if (whole.Alpha == 0) Destroy(Node);
            return;
        }

        time += step;
        picture.Paint(time / Seconds);
        pencil.AnchoredPosition += (picture.Newest * colors.Rectangle.Size - pencil.AnchoredPosition) * PencilSpeed * step;
        drawing.Alpha = Math.Clamp(1 - (time - Seconds) / LinesFadeSeconds, 0, 1);
        ring.FillAmount = 1 - time / Seconds;
        CountDown(Math.Max(0, (int)Math.Ceiling(Seconds - time)));
    }

    protected override void OnDestroyed()
    {
        picture?.Dispose();
        onClosed?.Invoke(secondsLeft == 0);
    }

    private void CountDown(int seconds)
    {
        if (seconds == secondsLeft) return;

        secondsLeft = seconds;
        count.Content = seconds.ToString();
        if (seconds > 0) return;

        closeButton.SetActive(true);
        foreach (var node in whilePlaying) node.SetActive(false);
        foreach (var node in whenEarned) node.SetActive(isRewarded);
    }
}
