/*
 * Plays a film of five seconds in which a picture takes its colours while a ring and a number
 * count down. Play starts the making of the picture in the background, and the film's clock stands
 * still until it is ready. OnUpdate then drives painting, pencil and countdown from that one
 * clock. Close or the end of the film starts the fade out, after which the node is destroyed and
 * OnDestroyed reports whether the film was over.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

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
    [Field] private List<string> collections = [];
    [Field] private List<Color> confettiColors = [];
    [Field] private ConfettiAnimation confetti = null!;
    [Field] private Group whole = null!;
    [Field] private RawImage colors = null!;
    [Field] private RawImage lines = null!;
    [Field] private Group drawing = null!;
    [Field] private Rectangle pencil = null!;
    [Field] private Text title = null!;
    [Field] private Text origin = null!;
    [Field] private Image ring = null!;
    [Field] private Text count = null!;
    [Field] private Node rewardHint = null!;
    [Field] private Node breakHint = null!;
    [Field] private Node closeButton = null!;
    [Field] private List<Node> whilePlaying = [];
    [Field] private List<Node> whenEarned = [];

    private FilmPicture? picture;
    private Action<bool>? onClosed;
    private Action? onClicked;
    private bool isRewarded;
    private bool isClosing;
    private float time;
    private int secondsLeft = Seconds;

    public bool ClosesByItself { get; set; }
    public bool IsOver => secondsLeft == 0;

    /// <param name="closed">Hears once whether the film was seen to its end.</param>
    public void Play(int number, bool hasReward, Action clicked, Action<bool> closed)
    {
        // Any number from zero up is wrapped into the list. The same index is used for the
        // collections, so both lists must have the same order and length.
        number %= pictures.Count;
        _ = Prepare(pictures[number]);
        (isRewarded, onClicked, onClosed) = (hasReward, clicked, closed);
        title.Content = Terms.Translate($"Film/{pictures[number]}");
        origin.Content = string.Format(Terms.Translate("Film/from"), Terms.Translate($"GalleriesTitles/{collections[number]}"));
        whole.Alpha = 0;
        rewardHint.SetActive(hasReward);
        using (PlatformViews.Outside()) breakHint.SetActive(!hasReward);
        closeButton.SetActive(hasReward);
    }

    public void Click() => onClicked?.Invoke();

    /// <summary>
    /// Uses the film's clock, so a film cannot be closed while its picture is still being made.
    /// Once closing has begun, a further call cannot undo it.
    /// </summary>
    public void Close() => isClosing |= time >= (isRewarded ? DeafSeconds : Seconds);

    protected override void OnUpdate()
    {
        var step = Math.Min(GameTime.UnscaledDelta, 0.1f);
        whole.Alpha = Math.Clamp(whole.Alpha + (isClosing ? -step : step) / FadeSeconds, 0, 1);
        // The clock stops here. A film left after three seconds keeps its two seconds left, so
        // IsOver stays false and no reward follows.
        if (isClosing)
        {
            if (whole.Alpha == 0) Destroy(Node);
            return;
        }

        if (picture is null) return;

        time += step;
        picture.Paint(time / Seconds);
        // Covers a part of the remaining way in each frame: about a tenth at 60 frames a second,
        // and 0.6 at the longest step, so it does not overshoot.
        pencil.AnchoredPosition += (picture.Newest * colors.Rectangle.Size - pencil.AnchoredPosition) * PencilSpeed * step;
        // The value is held at 1 until the film ends at 5 seconds, is 0.5 at 5.3, and reaches 0 at
        // 5.6.
        drawing.Alpha = Math.Clamp(1 - (time - Seconds) / LinesFadeSeconds, 0, 1);
        ring.FillAmount = 1 - time / Seconds;
        // Rounding up shows 1 at 4.2 seconds and gives 0 no sooner than at 5.
        CountDown(Math.Max(0, (int)Math.Ceiling(Seconds - time)));
    }

    protected override void OnDestroyed()
    {
        picture?.Dispose();
        // Reported here and not in Close, so that a film destroyed from outside is also accounted
        // for.
        onClosed?.Invoke(IsOver);
    }

    private async Task Prepare(string name)
    {
        var drawing = await Jobs.Run(() => new FilmDrawing(name));
        // The view may be gone by now. Textures made after that would miss the Dispose in
        // OnDestroyed.
        if (IsDestroyed) return;

        picture = new FilmPicture(drawing);
        (colors.Texture, lines.Texture) = (picture.Colors, picture.Lines);
    }

    private void CountDown(int seconds)
    {
        // Lets the steps below for the end of the film run once, though OnUpdate keeps calling
        // with 0.
        if (seconds == secondsLeft) return;

        secondsLeft = seconds;
        count.Content = seconds.ToString();
        if (seconds > 0) return;

        using var scope = PlatformViews.Outside();
        isClosing = ClosesByItself;
        closeButton.SetActive(true);
        foreach (var node in whilePlaying) node.SetActive(false);
        foreach (var node in whenEarned) node.SetActive(isRewarded);
        if (!isRewarded) return;

        confetti.Initialize(confettiColors);
        confetti.StartAnimation();
    }
}
