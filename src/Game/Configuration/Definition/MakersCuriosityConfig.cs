using Orvane.Configuration.Providers;

namespace Orvane.Configuration;

/// <summary>What the makers would like to learn from players who have not offered it. All of it is off in the usual values.</summary>
/// <param name="AsksUninvited">For a rating, for where the game was found, and for signing in.</param>
/// <param name="StartsSomeInEnglish">Half of the new players, whatever their language.</param>
public readonly record struct MakersCuriosityConfig(bool AsksUninvited, bool StartsSomeInEnglish) : IConfig;

public sealed class MakersCuriosityConfigProvider(ISpecificConfiguratorProviders providers) : KeptConfigGenerator<MakersCuriosityConfig>(providers)
{
    protected override MakersCuriosityConfig Create() => new(IsOn("AskUninvited"), IsOn("StartSomeInEnglish"));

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
