namespace Orvane.Framework;

/// <summary>Reports whether the player is signed in with Google.</summary>
public interface ICheckGoogleId : IDisposable
{
    void Run();
}
