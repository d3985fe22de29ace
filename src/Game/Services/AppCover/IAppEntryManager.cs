namespace Orvane.Services;

public interface IAppEntryManager
{
    /// <summary>The player comes from an application of the family.</summary>
    void EntryFromLink();

    /// <summary>The player leaves for an application of the family.</summary>
    void OnLeaveApp();
}
