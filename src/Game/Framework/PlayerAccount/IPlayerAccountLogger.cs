namespace Orvane.Framework;

/// <summary>Reports the accounts that the player has joined.</summary>
public interface IPlayerAccountLogger : IDisposable
{
    void Run();
}

/// <summary>Checks whether the player is signed in to the platform's games service.</summary>
public interface ICheckGoogleId : IDisposable
{
    void Run();
}
