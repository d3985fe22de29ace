namespace Orvane.Services;

/// <summary>How fast the makers' servers answer.</summary>
public enum InternetQuality
{
    /// <summary>Nobody has checked yet.</summary>
    Unknown = 0,

    NoConnection = 1,
    VerySlow = 2,
    Slow = 3,
    Medium = 4,
    Fast = 5,
    VeryFast = 6,
}

/// <summary>Checks again and again whether the device reaches the network.</summary>
public interface IInternetChecker
{
    InternetQuality LastInternetQuality { get; }

    /// <summary>The first result, and each that differs from the one before.</summary>
    OrvaneEventSource<bool, InternetQuality> OnConnectionChecked { get; set; }
}
