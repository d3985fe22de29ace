namespace Orvane.Commons;

/// <summary>A persistent dictionary. Change it in place, then call <see cref="PrefsBase{T}.Save"/> once: it is written whole.</summary>
public class PrefsDictionary<K, V>(string prefsKey, bool preload = false)
    : PrefsBase<Dictionary<K, V>>(prefsKey, [], preload, autoSaveOnSet: false, new DictionaryParser<K, V>())
    where K : notnull;
