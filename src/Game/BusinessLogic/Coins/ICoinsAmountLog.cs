namespace Orvane.BusinessLogic;

/// <summary>Reports how many coins the player has.</summary>
public interface ICoinsAmountLog : IDisposable
{
    void Run();
}
