/*
 * Looks a path up in a dictionary and, on a miss, reads, decodes and caches the file as a sprite.
 * Callers share the cached sprites, which the provider owns and destroys on disposal, so they must
 * neither destroy them nor use them after that. Hits and new entries are reported to the
 * diagnostics.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Makes sprites from image files on the device, each file once.</summary>
public interface ISpriteProvider
{
    /// <summary>None when the file is missing or holds no image; the next request tries again.</summary>
    Sprite? LoadSprite(string filePath);
}

/// <inheritdoc cref="ISpriteProvider"/>
[AutoRegister]
public sealed class SpriteProvider : OrvaneObject, ISpriteProvider
{
    /// <summary>
    /// Keyed by the path as given, so two spellings of one path make two sprites. Failures are not
    /// stored.
    /// </summary>
    private readonly Dictionary<string, Sprite> _cache = [];
    [AutoDispose] private readonly DiagnosticSpriteProvider _diagnostics = new();

    public Sprite? LoadSprite(string filePath)
    {
        if (_cache.TryGetValue(filePath, out var known))
        {
            _diagnostics.OnSpriteFoundInCache(known);
            return known;
        }

        if (CreateSprite(filePath) is not { } sprite) return null;

        _cache[filePath] = sprite;
        _diagnostics.OnNewSpriteAddedToCache(sprite);
        return sprite;
    }

    protected override void OnDispose()
    {
        foreach (var sprite in _cache.Values)
        {
            // The texture was made here along with the sprite and is reached through it, so it
            // goes first.
            EngineObject.DestroyNow(sprite.Texture);
            EngineObject.DestroyNow(sprite);
        }

        _cache.Clear();
        base.OnDispose();
    }

    private Sprite? CreateSprite(string filePath)
    {
        byte[] file;
        try
        {
            file = File.ReadAllBytes(filePath);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // Only a missing file or folder becomes null; other errors, such as denied access,
            // reach the caller.
            OVL.Warning(exception);
            return null;
        }

        var name = Path.GetFileNameWithoutExtension(filePath);
        if (Texture.Decode(file, name + "Texture", mipmaps: true) is not { } texture)
        {
            OVL.Warning($"'{name}' is not an image.");
            return null;
        }

        return new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), pivot: System.Numerics.Vector2.Zero) { Name = name };
    }
}
