namespace Orvane.Configuration;

/// <summary>What the makers may wish for, though it costs players some of their peace. All of it is off in the usual values.</summary>
/// <param name="AsksUninvited">For a rating, for where the game was found, and for signing in.</param>
/// <param name="StartsSomeInEnglish">Half of the new players, whatever their language.</param>
/// <param name="TellsAllAfterPicture">
/// The journey, a new level and the next picture have a popup each before that opens, and the very first picture leads to the menu.
/// Otherwise the menu tells what was reached.
/// </param>
public readonly record struct MakersWishesConfig(bool AsksUninvited, bool StartsSomeInEnglish, bool TellsAllAfterPicture) : IConfig;

public sealed class MakersWishesConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<MakersWishesConfig>(providers)
{
    protected override MakersWishesConfig Create() => new(IsOn("AskUninvited"), IsOn("StartSomeInEnglish"), IsOn("TellAllAfterPicture"));

    private bool IsOn(string key)
    {
        try
        {
            return RemoteValues.GetBool(key);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            return false;
        }
    }
}
