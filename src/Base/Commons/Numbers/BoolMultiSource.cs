namespace Orvane.Commons;

/// <summary>
/// A flag that several named sources can raise independently and that stays raised while any of them holds it.
/// Copies share one list of holders.
/// </summary>
public readonly struct BoolMultiSource(bool defaultValue)
{
    private readonly bool _defaultValue = defaultValue;
    private readonly List<string> _sources = [];

    public static implicit operator bool(BoolMultiSource flag) => flag._defaultValue ^ flag._sources.Count > 0;

    public void SetValue(bool value, string source)
    {
        if (value == _defaultValue) _sources.Remove(source);
        else _sources.Add(source);
    }
}
