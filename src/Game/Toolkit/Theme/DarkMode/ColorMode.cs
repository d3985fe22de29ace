namespace Orvane.Toolkit;

public enum ColorMode
{
    Light = 0,
    Dark = 1,

    /// <summary>No preference, which counts as light.</summary>
    Unspecified = 2,
}
