using System.Diagnostics.CodeAnalysis;
using Orvane.Engine.Drawing;

namespace Orvane.Commons;

/// <summary>Zero counts as a power of two.</summary>
public static class TexturePowerOfTwoChecker
{
    public static bool IsPowerOfTwo([NotNullWhen(true)] Texture? texture) =>
        texture != null && IsPowerOfTwo(texture.Width, texture.Height);

    public static bool IsPowerOfTwo(int width, int height) => IsPowerOfTwo(width) && IsPowerOfTwo(height);

    public static bool IsPowerOfTwo(int value) => (value & (value - 1)) == 0;
}
