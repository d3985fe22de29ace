namespace Orvane.Library;

/// <summary>Collects what is to be disposed in the reverse order of its making.</summary>
public abstract class Disposables
{
    private readonly List<IDisposable> _disposables = [];

    public T Add<T>(T item) where T : IDisposable
    {
        _disposables.Add(item);
        return item;
    }

    /// <summary>The items, the latest first.</summary>
    public List<IDisposable> Get() => [.. Enumerable.Reverse(_disposables)];
}
