namespace Orvane.Commons;

/// <summary>A persistent list. Change it in place, then call <see cref="PrefsBase{T}.Save"/> once: it is written whole.</summary>
public class PrefsList<T>(string prefsKey, bool preload = false)
    : PrefsBase<List<T>>(prefsKey, [], preload, autoSaveOnSet: false, new ListParser<T>());
