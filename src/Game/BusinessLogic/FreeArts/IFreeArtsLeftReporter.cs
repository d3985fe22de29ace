namespace Orvane.BusinessLogic;

/// <summary>Reports how many free arts the player has left.</summary>
public interface IFreeArtsLeftReporter : IDisposable
{
    void Report();
}
