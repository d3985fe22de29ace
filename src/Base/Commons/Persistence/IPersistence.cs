namespace Orvane.Commons;

/// <summary>One text for each key; all small state of the application goes through it.</summary>
public interface IPersistence
{
    void Save(string key, string value);
    string? Read(string key, string? defaultValue);
    bool Has(string key);
}
