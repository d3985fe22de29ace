using System.Collections;
using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>A dictionary that is stored at each change, as a JSON array of keys "k" and values "v".</summary>
public class Deprecated_OldPrefsDictionary<T> : IEnumerable<KeyValuePair<string, T>>
{
    private readonly string _key;
    private readonly Dictionary<string, T> _values;

    public Deprecated_OldPrefsDictionary(string key)
    {
        _key = key;
        _values = Load();
    }

    public int Count => _values.Count;

    public bool IsEmpty => _values.Count == 0;

    public T this[string key]
    {
        get => _values[key];
        set
        {
            if (_values.TryGetValue(key, out var known) && EqualityComparer<T>.Default.Equals(known, value)) return;

            Add(key, value);
        }
    }

    public bool Contains(string key) => _values.ContainsKey(key);

    public void Add(string key, T value)
    {
        _values[key] = value;
        Save();
    }

    public void Remove(string key)
    {
        if (_values.Remove(key)) Save();
    }

    public void Clear()
    {
        _values.Clear();
        Save();
    }

    public IEnumerator<KeyValuePair<string, T>> GetEnumerator() => _values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private Dictionary<string, T> Load()
    {
        try
        {
            Dictionary<string, T> values = [];
            foreach (var pair in JsonNode.Parse(Preferences.GetText(_key)).AsArray)
            {
                if (!pair.Has("k")) throw new FormatException("A pair has no key.");
                values.Add(pair["k"].Value, (T)Convert.ChangeType(pair["v"].Value, typeof(T), CultureInfo.InvariantCulture));
            }

            return values;
        }
        // What cannot be read counts as empty, whatever is wrong with it.
        catch (Exception)
        {
            return [];
        }
    }

    private void Save()
    {
        var pairs = new JsonArray();
        foreach (var (key, value) in _values)
            pairs.Add(new JsonObject { ["k"] = key, ["v"] = Convert.ToString(value, CultureInfo.InvariantCulture) });
        Preferences.SetText(_key, pairs.ToString());
    }
}
