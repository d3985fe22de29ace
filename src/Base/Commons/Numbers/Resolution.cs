namespace Orvane.Commons;

/// <summary>A width and height in pixels.</summary>
public readonly record struct Resolution(int Width, int Height)
{
    public Resolution(int width) : this(width, width)
    {
    }
}
