namespace Orvane.Gameplays.GridPainting;

public interface ICachedArtPatternProvider
{
    /// <summary>The pattern of another art, if that is on the device. It lives as long as the scene.</summary>
    Texture? TryGetCachedPattern(string artId);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class CachedArtPatternProvider : OrvaneObject, ICachedArtPatternProvider
{
    [Inject] private readonly IDiamondContent _content = null!;
    private readonly List<Texture> loaded = [];

    public Texture? TryGetCachedPattern(string artId)
    {
        var pattern = _content.TryDecodeCachedPattern(artId);
        if (pattern is not null) loaded.Add(pattern);
        return pattern;
    }

    protected override void OnDispose()
    {
        foreach (var pattern in loaded) EngineObject.Destroy(pattern);
        loaded.Clear();
        base.OnDispose();
    }
}
