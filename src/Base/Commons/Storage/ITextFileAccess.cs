namespace Orvane.Commons;

/// <summary>One text file in the persistent data folder.</summary>
public interface ITextFileAccess
{
    void Save(string text);

    /// <summary>For what the game can do without: a full disk is only written down, and does not break off what the player does.</summary>
    /// <returns>Why it was not saved.</returns>
    Exception? TrySave(string text)
    {
        try
        {
            Save(text);
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Warning((object)$"A file could not be saved: {failure.Message}");
            return failure;
        }
    }

    /// <summary>The text, or null when there is none.</summary>
    string? Load();

    /// <summary>For what is fetched anew anyway: a file that another program holds just now counts as none.</summary>
    string? TryLoad()
    {
        try
        {
            return Load();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Warning((object)$"A file cannot be read just now: {failure.Message}");
            return null;
        }
    }

    bool Exists();
    void Delete();
}
