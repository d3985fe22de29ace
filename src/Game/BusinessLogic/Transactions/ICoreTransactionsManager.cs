using Orvane.Content.UserState;

namespace Orvane.BusinessLogic.Transactions;

/// <summary>Adds experience to the player.</summary>
public interface IAddExpTransaction
{
    void AddExp(int exp);
}

/// <summary>Records what the player does with arts.</summary>
public interface ICoreTransactionsManager
{
    void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime);
}
