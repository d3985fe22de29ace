namespace Orvane.Commons;

/// <summary>The typed store of older versions. It is only there to read and migrate what they wrote.</summary>
public interface ILegacyPersistence
{
    int ReadInt(string key, int? defaultValue = null);
    void SaveInt(string key, int value);
    float ReadFloat(string key, float? defaultValue = null);
    void SaveFloat(string key, float value);
    string? ReadString(string key, string? defaultValue);
    void SaveString(string key, string value);
    bool Has(string key);
}
