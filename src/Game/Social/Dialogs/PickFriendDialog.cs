namespace Orvane.Social;

/// <summary>The list of all friends to choose one from, open for as long as this lives.</summary>
public interface IPickFriendDialogComponent : IDisposable
{
    IPickFriendDialogController Controller { get; }
}

public interface IPickFriendDialogController : IDisposable
{
    /// <summary>Raised before <see cref="Run"/> ends; with null when that friend has gone meanwhile.</summary>
    OrvaneEventSource<IFriend?> OnFriendChosen { get; set; }

    Task Run();
}
