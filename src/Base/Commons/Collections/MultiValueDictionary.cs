namespace Orvane.Commons;

/// <summary>A dictionary from a key to all its values, which keeps no empty list.</summary>
public class MultiValueDictionary<K, V> : Dictionary<K, List<V>> where K : notnull
{
    public void Add(K key, V value)
    {
        if (!TryGetValue(key, out var values)) this[key] = values = [];
        values.Add(value);
    }

    public bool Remove(K key, V value)
    {
        if (!TryGetValue(key, out var values) || !values.Remove(value)) return false;

        if (values.Count == 0) Remove(key);
        return true;
    }
}
