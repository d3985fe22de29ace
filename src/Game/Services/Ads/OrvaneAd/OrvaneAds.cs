/*
 * Runs the one screen on which house videos play. ShowRewarded stores the request and prepares the
 * video; Prepared starts it, OnUpdate notices when it has stopped and opens the end screen, and
 * closing that screen reports the video as watched. A video that fails is reported as not watched
 * and its file is deleted. The service calls Initialize to connect these events before a video can
 * be shown.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IOrvaneAds
{
    OrvaneEventSource<GameplaySkuType> OnAppStoreButtonClicked { get; set; }

    void ShowRewarded(string videoPath, string text, Sprite? image, GameplaySkuType gameplay, Action? onClick, Action<bool>? onClose);
}

/// <summary>Plays the house video, and then presents a sister game. Whoever gets as far as that has watched it.</summary>
public sealed class OrvaneAds : OrvaneSceneObject, IOrvaneAds
{
    [Field] private Image progressBar = null!;
    [Field] private Node adPanel = null!;
    [Field] private OrvaneAdEndScreen endScreen = null!;
    [Field] private Button closeButton = null!;
    [Field] private Video video = null!;
    [Inject] private readonly OrvaneAdConfig config;
    private Action<bool>? onClosed;
    /// <summary>
    /// True from the start of playback until OnUpdate has seen it stop, so the end screen opens
    /// once per video.
    /// </summary>
    private bool isPlaying;
    private string path = "";
    private string promotionalText = "";
    private Sprite? promotionalImage;
    private GameplaySkuType promotedGameplay;

    public OrvaneEventSource<GameplaySkuType> OnAppStoreButtonClicked { get; set; } = new();

    public new void Initialize()
    {
        closeButton.Node.SetActive(false);
        // The button stops the video and does not close the ad. OnUpdate then sees playback over
        // and goes on to the end screen, so the reward is still given.
        closeButton.Clicked.AddListener(video.Stop);
        video.Prepared.AddListener(Play);
        video.Failed.AddListener(GiveUp);
        endScreen.OnOpenAppStoreClicked += CreateHandler(() => OnAppStoreButtonClicked.Invoke(promotedGameplay));
        endScreen.OnClose += CreateHandler(() => Close(wasWatched: true));
        adPanel.SetActive(false);
    }

    public void ShowRewarded(string videoPath, string text, Sprite? image, GameplaySkuType gameplay, Action? onClick, Action<bool>? onClose)
    {
        path = videoPath;
        promotionalText = text;
        promotionalImage = image;
        promotedGameplay = gameplay;
        onClosed = onClose;
        closeButton.Node.SetActive(config.IsInstantCloseEnabled);
        // Turns the path on the device into a file address for the player. The path must be
        // absolute, or the Uri constructor throws.
        video.Address = new Uri(videoPath).AbsoluteUri;
        video.Prepare();
    }

    protected override void OnUpdate()
    {
        if (!isPlaying) return;

        progressBar.FillAmount = (float)(video.Time / video.Length);
        // Reaching the end and being stopped by the button look the same here.
        if (video.IsPlaying) return;

        isPlaying = false;
        endScreen.Show(promotionalText, promotionalImage);
    }

    private void Play()
    {
        adPanel.SetActive(true);
        isPlaying = true;
        video.Play();
    }

    /// <summary>A file that cannot be played makes way for a new download.</summary>
    private void GiveUp()
    {
        Close(wasWatched: false);
        // OrvaneRewardedDownloader tests whether the file exists, so without it the next load
        // fetches the video again.
        FileMethods.Delete(path);
    }

    private void Close(bool wasWatched)
    {
        // The callback is cleared before it is called, so it runs once per showing, and a callback
        // that starts another showing does not have its new one wiped out.
        var tell = onClosed;
        onClosed = null;
        tell?.Invoke(wasWatched);
        adPanel.SetActive(false);
    }
}

[AutoRegister]
public sealed class OrvaneAdsService(Node parent) : GenericOrvaneService<OrvaneAds>(parent, "AppDependencies/OrvaneAds")
{
    /// <summary>
    /// Users of the screen ask for it by this interface.
    /// </summary>
    public override Type[] Interfaces { get; } = [typeof(IOrvaneAds)];

    protected override void Initialize() => Service!.Initialize();
}
