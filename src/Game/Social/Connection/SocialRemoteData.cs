using Orvane.MultiMetaGame;

namespace Orvane.Social;

/// <summary>Brings the player's changes to the backend. Nobody hears how one has ended but through the next profile.</summary>
public interface ISocialRemoteData
{
    OrvaneEventSource<PlayerProfileData> OnProfileUpdated { get; set; }

    void RequestChangePlayerName(string newName);
    void RequestChangePlayerAvatar(string newAvatarId);
    void RequestAddFriend(string friendId, FriendAddSource? friendSource);
    void RequestRemoveFriend(string friendId);

    /// <summary>Drops what waits and stops what is under way; also from inside <see cref="OnProfileUpdated"/>.</summary>
    void ClearRequests();
}

public interface ISocialRemoteDataRefresh
{
    void RequestRefresh();
}

public enum SocialRemoteDataCommandType
{
    Refresh = 0,
    ChangeName = 1,
    ChangeAvatar = 2,
    AddFriend = 3,
    RemoveFriend = 4,
}

/// <param name="Argument">The new name, the new avatar or the friend.</param>
public readonly record struct SocialRemoteDataCommand(SocialRemoteDataCommandType Type, string? Argument = null, FriendAddSource? FriendSource = null);

/// <summary>The commands for the backend, one at a time. It knows a player only once the journey has asked for its status.</summary>
[AutoRegister]
public sealed class SocialRemoteData : OrvaneObject, ISocialRemoteData, ISocialRemoteDataRefresh
{
    private static readonly TimeSpan ReadinessInterval = TimeSpan.FromSeconds(2);

    [Inject] private readonly ISocialRemoteRequestFactory _factory = null!;
    [Inject] private readonly IMultiMetaGameIdStatus _multiMetaIdStatus = null!;
    private Queue<SocialRemoteDataCommand> _queue = [];
    private bool _isProcessing;
    private bool _isRefreshInProgress;
    private bool _isReadyToProcess;

    public SocialRemoteData()
    {
        _isReadyToProcess = _multiMetaIdStatus.StatusWasEverFetched;
        if (!_isReadyToProcess) _multiMetaIdStatus.OnStatusEverFetched += CreateHandler(() => _isReadyToProcess = true);
    }

    public OrvaneEventSource<PlayerProfileData> OnProfileUpdated { get; set; } = new();

    private bool HasPendingChanges => _queue.Any(static command => command.Type != SocialRemoteDataCommandType.Refresh);

    public void RequestChangePlayerName(string newName)
    {
        RemoveExisting(SocialRemoteDataCommandType.ChangeName);
        Enqueue(new(SocialRemoteDataCommandType.ChangeName, newName));
    }

    public void RequestChangePlayerAvatar(string newAvatarId)
    {
        RemoveExisting(SocialRemoteDataCommandType.ChangeAvatar);
        Enqueue(new(SocialRemoteDataCommandType.ChangeAvatar, newAvatarId));
    }

    public void RequestAddFriend(string friendId, FriendAddSource? friendSource) =>
        Enqueue(new(SocialRemoteDataCommandType.AddFriend, friendId, friendSource));

    public void RequestRemoveFriend(string friendId) => Enqueue(new(SocialRemoteDataCommandType.RemoveFriend, friendId));

    public void RequestRefresh()
    {
        if (_isRefreshInProgress || _queue.Any(command => command.Type == SocialRemoteDataCommandType.Refresh)) return;

        Enqueue(new(SocialRemoteDataCommandType.Refresh));
    }

    public void ClearRequests()
    {
        Async.CancelAll();
        _queue.Clear();
        (_isProcessing, _isRefreshInProgress) = (false, false);
    }

    private void RemoveExisting(SocialRemoteDataCommandType type) => _queue = new(_queue.Where(command => command.Type != type));

    private void Enqueue(SocialRemoteDataCommand command)
    {
        _queue.Enqueue(command);
        if (!_isProcessing) Async.Run(ProcessQueue);
    }

    private async Task ProcessQueue()
    {
        // A listener may clear the requests and queue new ones: then queue and flag belong to another run already.
        var run = Async.CancellationToken;
        var isProfileDue = false;
        _isProcessing = true;
        try
        {
            await Async.WaitUntil(() => _isReadyToProcess, ReadinessInterval);
            while (!run.IsCancellationRequested && _queue.TryDequeue(out var command))
            {
                using var request = _factory.CreateRequest();
                isProfileDue |= await Execute(command, request);

                // A profile that does not know of all changes yet would undo the others on the device.
                if (!isProfileDue || HasPendingChanges) continue;

                var answer = await ReadProfile(request, command.Type);
                if (HasPendingChanges) continue;

                isProfileDue = false;
                if (answer.TryGetValue(out var profile)) OnProfileUpdated.Invoke(profile);
            }
        }
        finally
        {
            if (!run.IsCancellationRequested) _isProcessing = false;
        }
    }

    /// <summary>Tells whether the profile may have changed.</summary>
    private async Task<bool> Execute(SocialRemoteDataCommand command, ISocialRemoteRequest request) => command.Type switch
    {
        SocialRemoteDataCommandType.Refresh => true,
        SocialRemoteDataCommandType.ChangeName => await Async.WaitFor(request.ChangePlayerName(command.Argument!)),
        SocialRemoteDataCommandType.ChangeAvatar => await Async.WaitFor(request.ChangePlayerAvatar(command.Argument!)),
        SocialRemoteDataCommandType.AddFriend => await Async.WaitFor(request.AddFriend(command.Argument!, command.FriendSource)),
        SocialRemoteDataCommandType.RemoveFriend => await Async.WaitFor(request.RemoveFriend(command.Argument!)),
        _ => false,
    };

    private async Task<Optional<PlayerProfileData>> ReadProfile(ISocialRemoteRequest request, SocialRemoteDataCommandType reason)
    {
        _isRefreshInProgress = reason == SocialRemoteDataCommandType.Refresh;
        try
        {
            return await Async.WaitFor(request.GetProfileData());
        }
        finally
        {
            _isRefreshInProgress = false;
        }
    }
}
