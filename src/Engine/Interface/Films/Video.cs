using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>
/// Shows a film on the raw image of its node. It begins when it is told to, and does not repeat. Films are AVI files whose
/// pictures are JPEGs and whose sound is plain, as every tool can write them.
/// </summary>
public sealed class Video : Behaviour
{
    private Film? film;
    private FilmSound? sound;
    private Texture? picture;
    private int shownFrame = -1;

    /// <summary>Raised when the first picture is ready.</summary>
    public Signal Prepared { get; } = new();

    /// <summary>Raised in its place when the film cannot be read.</summary>
    public Signal Failed { get; } = new();

    /// <summary>Raised when the last picture has had its time.</summary>
    public Signal Ended { get; } = new();

    /// <summary>The address of the film: "file://" and its path.</summary>
    [Field] public string Address { get; set; } = "";

    public bool IsPrepared { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the beginning of the film.</summary>
    public double Time { get; private set; }

    /// <summary>The length of the film in seconds; 0 before it is prepared.</summary>
    public double Length => film?.Length ?? 0;

    /// <summary>Reads the film and shows its first picture. What cannot be read is logged.</summary>
    public async void Prepare()
    {
        Close();
        var wanted = Address;
        try
        {
            var found = await Jobs.Run(() => Film.Read(PathOf(wanted)));
            // Another film, or none, may be wanted by now.
            if (IsDestroyed || wanted != Address) return;

            film = found;
            Show(0);
            IsPrepared = true;
            Prepared.Invoke();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"The film '{wanted}' cannot be shown: {exception.Message}");
            Failed.Invoke();
        }
    }

    public void Play()
    {
        if (film is null || IsPlaying) return;

        if (Time >= Length) Time = 0;
        IsPlaying = true;
        sound = FilmSound.Start(film, Time);
    }

    /// <summary>Ends the film and goes back to its beginning.</summary>
    public void Stop()
    {
        Silence();
        Time = 0;
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;

        Time = Math.Min(Time + GameTime.UnscaledDelta, Length);
        Show(Math.Min(film!.Frames.Count - 1, (int)(Time / film.SecondsPerFrame)));
        if (Time < Length) return;

        Silence();
        Ended.Invoke();
    }

    protected override void OnPause(bool isPaused) => sound?.Pause(isPaused);

    protected override void OnDisabled() => Silence();

    protected override void OnDestroyed() => Close();

    private static string PathOf(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsFile ? uri.LocalPath : throw new FormatException("its address does not begin with \"file://\".");

    private void Show(int frame)
    {
        if (frame == shownFrame) return;

        shownFrame = frame;
        picture ??= new Texture(1, 1) { Name = "Film" };
        if (ImageFile.Decode(film!.GetPicture(frame)) is { } decoded) picture.Load(decoded, keepPixels: false);
        if (Get<RawImage>() is { } image) image.Texture = picture;
    }

    private void Silence()
    {
        IsPlaying = false;
        sound?.Dispose();
        sound = null;
    }

    private void Close()
    {
        Silence();
        DestroyNow(picture);
        film = null;
        picture = null;
        shownFrame = -1;
        Time = 0;
        IsPrepared = false;
    }
}
