using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// A persistent setting: binds a key of the device's preferences to a type, a default and a parser, and reads the
/// store at most once. Two preferences on one key do not see each other's writes.
/// </summary>
public abstract class PrefsBase<T>
{
    private readonly IPersistence _persistence;
    private readonly CachedValue<T> _cachedValue;
    private readonly IParser<T> _parser;
    private readonly string _key;
    private readonly T _defaultValue;
    private readonly bool _autoSaveOnSet;

    protected PrefsBase(string key, T defaultValue, bool preload, bool autoSaveOnSet, IParser<T> parser)
    {
        _persistence = new OrvaneDependency().GetDependency<IPersistence>();
        _key = key;
        _parser = parser;
        _defaultValue = defaultValue;
        _autoSaveOnSet = autoSaveOnSet;
        _cachedValue = new CachedValue<T>(Load, SaveDataToPrefs, preload);
    }

    public T Value
    {
        get => _cachedValue.Value;
        set => _cachedValue.Set(value, _autoSaveOnSet);
    }

    /// <summary>Whether the store holds anything under the key.</summary>
    public bool HasData => _persistence.Has(_key);

    protected string Key => _key;

    /// <summary>Writes the cached value; only for preferences that do not write by themselves.</summary>
    public bool Save()
    {
        if (_autoSaveOnSet)
            Log.Error("PrefsBase. You should never call this method when _autoSaveOnSet is set to true!");
        else
            _cachedValue.Save();
        return true;
    }

    /// <summary>Writes a fresh default and gives back what was held before. The key stays in the store.</summary>
    public T Clear()
    {
        var previous = Value;
        _cachedValue.Set(CopyOfDefault());
        return previous;
    }

    protected virtual T GetDataFromPrefs() => HasData ? _parser.Parse(_persistence.Read(_key, null)) : CopyOfDefault();

    /// <summary>The next write goes over an unreadable text, which may be all that is left of the player's data.</summary>
    protected void KeepAside() => _persistence.Save(_key + ".damaged", _persistence.Read(_key, null) ?? "");

    protected void SaveDataToPrefs(T value) => _persistence.Save(_key, _parser.ToParsedString(value));

    private T Load()
    {
        try
        {
            return GetDataFromPrefs();
        }
        // That one is a mistake in the code: a type that cannot be kept.
        catch (Exception error) when (error is not ArgumentException { InnerException: FormatException })
        {
            KeepAside();
            Log.Warning($"The preference '{_key}' cannot be read. It is kept aside and counts as absent: {error.Message}");
            return CopyOfDefault();
        }
    }

    private T CopyOfDefault() => _parser.Parse(_parser.ToParsedString(_defaultValue));
}
