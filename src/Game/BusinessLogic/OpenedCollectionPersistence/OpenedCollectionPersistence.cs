/*
 * Keeps a single reference in a field: a later SetCollection replaces the earlier one, and
 * GetCollection gives null before the first call and after Clear.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Remembers which collection the player had open, until the program ends.</summary>
public interface IOpenedCollectionPersistence
{
    void SetCollection(IPlayableContentCollection collection);
    IPlayableContentCollection? GetCollection();
    void Clear();
}

/// <inheritdoc cref="IOpenedCollectionPersistence"/>
[AutoRegister]
public class OpenedCollectionPersistence : OrvaneObject, IOpenedCollectionPersistence
{
    private IPlayableContentCollection? _savedCollection;

    /// <summary>
    /// Keeps the reference itself, so GetCollection hands back the same object and not a copy.
    /// </summary>
    public void SetCollection(IPlayableContentCollection collection) => _savedCollection = collection;

    public IPlayableContentCollection? GetCollection() => _savedCollection;

    public void Clear() => _savedCollection = null;
}
