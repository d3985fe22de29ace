namespace Orvane.Commons;

public static class DictionaryExtensions
{
    public static void AddOrReplace<K, V>(this IDictionary<K, V> dict, K key, V value) => dict[key] = value;

    public static string ToString<K, V>(this IDictionary<K, V> dict, string separator, string? title = null) =>
        dict.Select(pair => $"{pair.Key}={pair.Value}").ToString(separator, title);
}
