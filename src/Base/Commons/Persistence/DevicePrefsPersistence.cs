using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// Keeps the texts in the device's preferences. A number that an older version stored there reads as its text;
/// a stored zero reads as no value.
/// </summary>
public class DevicePrefsPersistence : IPersistence
{
    public void Save(string key, string value) => Preferences.SetText(key, value);

    public string Read(string key, string? defaultValue)
    {
        var text = Preferences.GetText(key, defaultValue ?? "");
        if (text.Length > 0) return text;

        var number = Preferences.GetFloat(key);
        if (number != 0) return number.ToString();

        var wholeNumber = Preferences.GetInt(key);
        return wholeNumber != 0 ? wholeNumber.ToString() : "";
    }

    public bool Has(string key) => Preferences.Has(key);
}
