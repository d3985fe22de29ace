namespace Orvane.Engine.Interface;

/// <summary>Shows a film from a file. It begins when it is told to, and does not repeat.</summary>
public sealed class Video : Behaviour
{
    /// <summary>Raised when the first picture is ready.</summary>
    public Signal Prepared { get; } = new();

    /// <summary>The address of the film: "file://" and its path.</summary>
    [Field] public string Address { get; set; } = "";

    public bool IsPrepared { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the beginning of the film.</summary>
    public double Time { get; private set; }

    /// <summary>The length of the film in seconds.</summary>
    public double Length { get; private set; }

    public void Prepare() => IsPrepared = true;
    public void Play() => IsPlaying = true;
    public void Stop() => IsPlaying = false;
}
