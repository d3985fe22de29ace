namespace Orvane.Commons;

/// <summary>A value that is loaded at its first use and kept from then on.</summary>
public class CachedValue<T>
{
    private readonly Func<T> _loadMethod;
    private readonly Action<T> _saveMethod;
    private T _value = default!;
    private bool _loaded;

    public CachedValue(Func<T> loadMethod, Action<T> saveMethod, bool loadOnStart)
    {
        _loadMethod = loadMethod;
        _saveMethod = saveMethod;
        if (loadOnStart) Load();
    }

    public T Value
    {
        get
        {
            if (!_loaded) Load();
            return _value;
        }
    }

    public void Load()
    {
        _loaded = true;
        _value = _loadMethod();
    }

    public void Set(T value, bool save = true)
    {
        _value = value;
        _loaded = true;
        if (save) _saveMethod(value);
    }

    /// <summary>Loads first when nothing was read or set yet: a stored value must never give way to an empty one.</summary>
    public void Save() => _saveMethod(Value);
}
