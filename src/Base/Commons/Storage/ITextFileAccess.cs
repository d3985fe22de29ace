namespace Orvane.Commons;

/// <summary>One text file in the persistent data folder.</summary>
public interface ITextFileAccess
{
    void Save(string text);

    /// <summary>The text, or null when there is none.</summary>
    string? Load();

    bool Exists();
    void Delete();
}
