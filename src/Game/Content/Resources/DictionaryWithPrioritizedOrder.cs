/*
 * Keeps keyed values in order of priority by means of three collections: values with their
 * priority by key, keys by value, and lists of keys by priority. Add and Remove change all three
 * together, and the other changing methods go through these two. Keys and values must both be
 * unique.
 */
namespace Orvane.Content;

/// <summary>A waiting list: the highest priority goes first, and among equals who came first.</summary>
public class DictionaryWithPrioritizedOrder<TKey, TValue> where TKey : notnull where TValue : notnull
{
    private readonly Dictionary<TKey, (TValue Value, int Priority)> dictWithAllValues = [];
    private readonly Dictionary<TValue, TKey> keysForValues = [];
    /// <summary>
    /// The comparer is reversed, so priorities 1, 5 and 3 are walked as 5, 3, 1. Within a list,
    /// keys stand in order of arrival.
    /// </summary>
    private readonly SortedDictionary<int, List<TKey>> priorityLists = new(Comparer<int>.Create((left, right) => right.CompareTo(left)));

    public int Count => dictWithAllValues.Count;

    public TValue this[TKey key] => GetValue(key);

    public void Add(TKey key, TValue value, int priority)
    {
        // A duplicate key throws here, before anything has changed.
        dictWithAllValues.Add(key, (value, priority));
        if (!keysForValues.TryAdd(value, key))
        {
            // Takes back the first insertion, so that a refused value leaves the collections as
            // they were.
            dictWithAllValues.Remove(key);
            throw new ArgumentException($"'{value}' waits already, under another key than '{key}'.");
        }

        if (!priorityLists.TryGetValue(priority, out var keys)) priorityLists[priority] = keys = [];
        keys.Add(key);
    }

    public void Remove(TKey key)
    {
        // An unknown key throws here, before anything is removed.
        var (value, priority) = dictWithAllValues[key];
        dictWithAllValues.Remove(key);
        keysForValues.Remove(value);
        priorityLists[priority].Remove(key);
        // An empty list must not stay: GetElementWithHighestPriority takes keys[0] of the first
        // list without checking.
        if (priorityLists[priority].Count == 0) priorityLists.Remove(priority);
    }

    public void Remove(TValue value) => Remove(keysForValues[value]);

    public TValue GetValue(TKey key) => dictWithAllValues[key].Value;

    public bool ContainsKey(TKey key) => dictWithAllValues.ContainsKey(key);

    /// <exception cref="InvalidOperationException">Nothing waits.</exception>
    public KeyValuePair<TKey, TValue> GetElementWithHighestPriority()
    {
        // Returns in the first round, which is the highest priority; the loop merely serves to
        // reach the first list.
        foreach (var keys in priorityLists.Values) return new(keys[0], GetValue(keys[0]));
        throw new InvalidOperationException("DictionaryWithPrioritizedOrder. PopElementWithHighestPriority.There are no items in dictionary!");
    }

    /// <inheritdoc cref="GetElementWithHighestPriority"/>
    public KeyValuePair<TKey, TValue> PopElementWithHighestPriority()
    {
        var element = GetElementWithHighestPriority();
        Remove(element.Key);
        return element;
    }

    /// <summary>The element goes behind those that have the priority already, even if it had it before.</summary>
    public void ChangePriority(TKey key, int priority)
    {
        // Read before the removal, after which the value could no longer be found by its key.
        var value = GetValue(key);
        Remove(key);
        Add(key, value, priority);
    }
}
