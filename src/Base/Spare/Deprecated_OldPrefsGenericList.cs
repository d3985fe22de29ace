using System.Collections;
using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>A list that is stored at each change, its values divided by one character.</summary>
public class Deprecated_OldPrefsGenericList<T> : IEnumerable<T>
{
    private readonly string _key;
    private readonly char _separator;
    private readonly List<T> _values;

    public Deprecated_OldPrefsGenericList(string key, char separator)
    {
        (_key, _separator) = (key, separator);
        _values = Preferences.GetText(key).Deprecated_Split<T>(separator);
    }

    public int Count => _values.Count;

    public bool IsEmpty => _values.Count == 0;

    public T this[int index] => _values[index];

    public bool Contains(T item) => _values.Contains(item);

    public void Add(T item)
    {
        _values.Add(item);
        Save();
    }

    public void Remove(T item)
    {
        if (_values.Remove(item)) Save();
    }

    public void Clear()
    {
        _values.Clear();
        Save();
    }

    public T[] AsArray() => [.. _values];

    public T? LastOrDefault() => _values.Count > 0 ? _values[^1] : default;

    public IEnumerator<T> GetEnumerator() => _values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Save() => Preferences.SetText(_key, _values.ToString(_separator));
}
