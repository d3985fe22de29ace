/*
 * Passes typed reads and writes straight to the device's preferences, with the key unchanged.
 */
using Orvane.Engine;

namespace Orvane.Commons;

public class DevicePrefsLegacyPersistence : ILegacyPersistence
{
    /// <summary>
    /// Without a default, 0 is handed on, so an absent number looks like a stored zero; Has tells
    /// them apart.
    /// </summary>
    public int ReadInt(string key, int? defaultValue = null) => Preferences.GetInt(key, defaultValue ?? 0);

    public void SaveInt(string key, int value) => Preferences.SetInt(key, value);

    public float ReadFloat(string key, float? defaultValue = null) => Preferences.GetFloat(key, defaultValue ?? 0);

    public void SaveFloat(string key, float value) => Preferences.SetFloat(key, value);

    public string ReadString(string key, string? defaultValue) => Preferences.GetText(key, defaultValue ?? "");

    public void SaveString(string key, string value) => Preferences.SetText(key, value);

    public bool Has(string key) => Preferences.Has(key);
}
