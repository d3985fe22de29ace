using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>The collections that every player holds from the first minute, or from their release on. They stand first and need no level.</summary>
public interface IWelcomePack
{
    List<string> GetWelcomePackCollectionIDs();
}

/// <inheritdoc cref="IWelcomePack"/>
[AutoRegister]
public class WelcomePack : OrvaneObject, IWelcomePack
{
    public List<string> GetWelcomePackCollectionIDs() => DBs.GameConfigDB.welcomePackCollections;
}
