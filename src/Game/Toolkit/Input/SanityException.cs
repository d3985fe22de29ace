/*
 * Signals impossible input, such as a PinchInfo with fewer than two fingers.
 */
namespace Orvane.Toolkit;

/// <summary>The input contradicts itself.</summary>
public class SanityException : Exception
{
    public SanityException()
    {
    }

    public SanityException(string message) : base(message)
    {
    }
}
