/*
 * Adds up texture sizes in two totals, one for newly cached sprites and one for cache hits, and
 * logs both after each event.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Counts what the sprites from files take, and what sharing them saves, in whole mebibytes.</summary>
public sealed class DiagnosticSpriteProvider : OrvaneObject
{
    private int _loadedMemory;
    private int _savedMemory;

    public void OnNewSpriteAddedToCache(Sprite? sprite)
    {
        if (sprite != null) _loadedMemory += CalculateTextureMemory(sprite.Texture);
        LogCurrentMemoryState();
    }

    public void OnSpriteFoundInCache(Sprite? sprite)
    {
        // Counts every hit: a 4 MB sprite found three times adds 12.
        if (sprite != null) _savedMemory += CalculateTextureMemory(sprite.Texture);
        LogCurrentMemoryState();
    }

    public static int CalculateTextureMemory(Texture? texture)
    {
        // The long keeps the product from overflowing. Each texture is rounded down by itself, so
        // 1024 by 1024 at 4 bytes counts 4, but 500 by 500 counts 0.
        if (texture != null) return (int)((long)GetBytesPerPixel(texture.Format) * texture.Width * texture.Height / (1 << 20));

        Log.Warning("Texture is null.");
        return 0;
    }

    /// <summary>
    /// Formats not listed count as 4 bytes.
    /// </summary>
    public static int GetBytesPerPixel(PixelFormat format) => format switch
    {
        PixelFormat.Alpha8 => 1,
        PixelFormat.Rgb8 => 3,
        _ => 4,
    };

    private void LogCurrentMemoryState()
    {
        OVL.Info($"Total sprites memory: {_loadedMemory} MB");
        OVL.Info($"Total saved memory: {_savedMemory} MB");
    }
}
