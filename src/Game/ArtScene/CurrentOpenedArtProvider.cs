/*
 * Keeps the open art in one field, which ICurrentOpenArtSetter writes and
 * ICurrentOpenedArtProvider reads. Setting an art replaces the former one without a Clear between
 * them. Before the first set and after Clear, the id is null and IsArtOpened is false.
 */
using Orvane.Content;

namespace Orvane.ArtScene;

/// <summary>Which art is open.</summary>
public interface ICurrentOpenedArtProvider
{
    string? GetCurrentArtId();
    bool IsArtOpened();
}

public interface ICurrentOpenArtSetter
{
    void SetCurrentArt(IPlayableContentItem art);
    void Clear();
}

/// <inheritdoc cref="ICurrentOpenedArtProvider"/>
[AutoRegister]
public class CurrentOpenedArtProvider : OrvaneObject, ICurrentOpenedArtProvider, ICurrentOpenArtSetter
{
    private IPlayableContentItem? _currentArt;

    public string? GetCurrentArtId() => _currentArt?.Id;
    public bool IsArtOpened() => _currentArt is not null;
    public void SetCurrentArt(IPlayableContentItem art) => _currentArt = art;
    public void Clear() => _currentArt = null;
}
