/*
 * Holds one parsed collection for one preferences key, read at construction or at the first use of
 * Value. Changes to the collection stay in memory until SaveData writes them.
 */
using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>A collection as older versions kept it in the preferences, for steps that take it over.</summary>
public class Deprecated_PrefsCollection<T>
{
    private readonly IParser<T> _parser;
    private readonly string _key;
    private T _value = default!;
    private bool _isLoaded;

    public Deprecated_PrefsCollection(IParser<T> parser, string key, bool loadNow)
    {
        (_parser, _key) = (parser, key);
        if (loadNow) LoadData();
    }

    public T Value
    {
        get
        {
            if (!_isLoaded) LoadData();
            return _value;
        }
    }

    public string stringValueInPrefs
    {
        get => Preferences.GetText(_key);
        set => Preferences.SetText(_key, value);
    }

    public void LoadData()
    {
        _isLoaded = true;
        _value = _parser.Parse(stringValueInPrefs);
    }

    /// <summary>
    /// Goes through Value, so a collection that was not read yet is loaded before its text is
    /// written.
    /// </summary>
    public void SaveData() => stringValueInPrefs = _parser.ToParsedString(Value);
}

/// <summary>
/// With these separators the pairs a = 1 and b = 2 are stored as a--1||b--2.
/// </summary>
public class Deprecated_PrefsDictionary<T>(string key, bool loadNow = false)
    : Deprecated_PrefsCollection<Dictionary<string, T>>(new Deprecated_DictionaryParser<T>("--", "||"), key, loadNow);
