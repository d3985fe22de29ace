namespace Orvane.BusinessLogic.FreeArts;

/// <summary>Reports how many free arts the player has left.</summary>
public interface IFreeArtsLeftReporter : IDisposable
{
    void Report();
}
