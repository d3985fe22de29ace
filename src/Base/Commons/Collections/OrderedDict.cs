using System.Collections;

namespace Orvane.Commons;

/// <summary>
/// Values in the order of their arrival, with a look-up beside it. The value type comes first, the key type second.
/// The caller gives value and key to each change; nothing checks that the two belong together.
/// </summary>
public class OrderedDict<T, TT> : IEnumerable<T> where TT : notnull
{
    protected readonly List<T> data = [];
    protected readonly Dictionary<TT, T> map = [];

    public int Count => data.Count;

    public virtual T this[int index] => data[index];
    public virtual T this[TT key] => map[key];

    public virtual IEnumerator<T> GetEnumerator() => data.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public virtual void Add(T newObject, TT key)
    {
        data.Add(newObject);
        map[key] = newObject;
    }

    public virtual void Clear()
    {
        data.Clear();
        map.Clear();
    }

    public virtual void Reverse() => data.Reverse();

    public virtual void Remove(T toRemove, TT key)
    {
        data.Remove(toRemove);
        map.Remove(key);
    }

    public virtual void RemoveAt(int index, TT key)
    {
        data.RemoveAt(index);
        map.Remove(key);
    }

    public virtual void Insert(int index, T newObject, TT key)
    {
        data.Insert(index, newObject);
        map[key] = newObject;
    }

    /// <summary>The second argument is a number of values, not an end position.</summary>
    public virtual List<T> GetRange(int from, int to) => data.GetRange(from, to);

    public virtual int IndexOf(T obj) => data.IndexOf(obj);

    public bool ContainsKey(TT key) => map.ContainsKey(key);

    public List<T> ToList() => [.. data];
}
