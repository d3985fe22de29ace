using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <summary>The collections that every player holds from the first minute. They stand first, and no level is needed for them.</summary>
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
