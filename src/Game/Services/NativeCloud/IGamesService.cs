namespace Orvane.Services;

public enum SignInStatus
{
    Success,
    InternalError,
    Canceled,
}

/// <summary>The client of the platform's games service. All callbacks come in a later frame.</summary>
public interface IGamesService
{
    string UserId { get; }
    void Authenticate(Action<SignInStatus> onEnded);

    /// <summary>Gives none after a failure. Of two versions, the one that was played longer counts.</summary>
    void OpenWithAutomaticConflictResolution(string snapshotName, Action<ISnapshot?> onOpened);
}

/// <summary>One saved game; empty until it is first committed.</summary>
public interface ISnapshot
{
    /// <summary>Gives none after a failure.</summary>
    void Read(Action<byte[]?> onRead);

    void Commit(byte[] bytes, string description, Action<bool> onCommitted);
}
