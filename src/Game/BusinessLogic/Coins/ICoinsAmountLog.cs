namespace Orvane.BusinessLogic.Coins;

/// <summary>Reports how many coins the player has.</summary>
public interface ICoinsAmountLog : IDisposable
{
    void Run();
}
