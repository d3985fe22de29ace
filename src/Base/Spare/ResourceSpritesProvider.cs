using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Commons;

/// <summary>The sprites of a resources folder by their names, whatever their case. An unknown name gives the default one.</summary>
public class ResourceSpritesProvider : OrvaneObject
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly string _resourcesPath;
    private readonly string _defaultSpriteId;

    public ResourceSpritesProvider(string resourcesPath, string defaultSpriteId)
    {
        if (string.IsNullOrEmpty(resourcesPath))
            throw new ArgumentException("Resources path cannot be null or empty", nameof(resourcesPath));
        if (string.IsNullOrEmpty(defaultSpriteId))
            throw new ArgumentException("Default sprite ID cannot be null or empty", nameof(defaultSpriteId));

        _resourcesPath = resourcesPath;
        _defaultSpriteId = defaultSpriteId;
        LoadSprites();
    }

    public Sprite GetSprite(string? id)
    {
        if (string.IsNullOrEmpty(id))
        {
            OVL.Debug($"Requested sprite with null or empty id, returning default '{_defaultSpriteId}'");
            return _sprites[_defaultSpriteId];
        }

        if (_sprites.TryGetValue(id, out var sprite)) return sprite;

        OVL.Debug($"Sprite '{id}' not found at Resources/{_resourcesPath}, returning default '{_defaultSpriteId}'");
        return _sprites[_defaultSpriteId];
    }

    public string[] GetAllIds() => [.. _sprites.Keys];

    protected override void OnDispose()
    {
        foreach (var sprite in _sprites.Values) Assets.Unload(sprite);
        _sprites.Clear();
        base.OnDispose();
    }

    private void LoadSprites()
    {
        var sprites = Assets.LoadAll<Sprite>(_resourcesPath);
        if (sprites.Count == 0)
        {
            OVL.Debug($"No sprites found at Resources/{_resourcesPath}");
            return;
        }

        foreach (var sprite in sprites)
            if (!_sprites.TryAdd(sprite.Name, sprite))
                OVL.Debug($"Duplicate sprite id '{sprite.Name}' detected at Resources/{_resourcesPath}. Skipping duplicate.");

        if (!_sprites.ContainsKey(_defaultSpriteId))
            OVL.Error($"Default sprite '{_defaultSpriteId}' not found at Resources/{_resourcesPath}. Available sprites: {string.Join(", ", _sprites.Keys)}");
    }
}
