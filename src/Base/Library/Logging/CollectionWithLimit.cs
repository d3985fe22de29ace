/*
 * Holds at most a fixed number of elements in a queue, dropping the oldest to admit a new one.
 */
using System.Collections;

namespace Orvane.Library;

/// <summary>Keeps the latest elements, the oldest first.</summary>
public class CollectionWithLimit<T> : IReadOnlyCollection<T>
{
    private readonly Queue<T> _elements = new();
    private readonly int _limit;

    public CollectionWithLimit(int limit)
    {
        // With a limit of 0 the first Add would dequeue from an empty queue, which throws.
        if (limit < 1) throw new ArgumentException("Limit should be higher than 0");

        _limit = limit;
    }

    public int Count => _elements.Count;

    public void Add(T element)
    {
        // Limit 3 holding a, b, c: adding d leaves b, c, d.
        if (_elements.Count >= _limit) _elements.Dequeue();
        _elements.Enqueue(element);
    }

    public void Clear() => _elements.Clear();

    public IEnumerator<T> GetEnumerator() => _elements.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
