using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Services;

namespace Orvane.Game.Tests.Bootstrap;

public class PlayerExperienceTests
{
    private sealed class Saver : ICurrentGameplayExpSaver
    {
        public List<int> Added { get; } = [];
        public OrvaneEventSource OnExpExtendingCap { get; set; } = new();
        public void AddExp(int expToAdd) => Added.Add(expToAdd);
        public int GetCachedExp() => Added.Sum();
        public void ClearCachedExp() => Added.Clear();
    }

    private sealed class Reward(int points) : IExpDataProvider
    {
        public int GetBaseArtExpReward(bool withMultiplier) => points;
        public int GetExpForArtWithOutEventsMultiplier() => points;
        public void Dispose() { }
    }

    [Fact]
    public void Experience_comes_in_whole_points_while_an_art_is_coloured()
    {
        using var world = new LibraryWorld();
        var saver = new Saver();
        var calculator = new InGameExpCalculator(new Reward(40), []);
        using var manager = new ExpManager(calculator, new ExpAddingHelper(), 0, saver);
        foreach (var progress in new[] { 0.01f, 0.03f, 0.02f, 0.5f, 1 })
            if (!manager.ShouldExpBeAddedForProgress(progress)) manager.RefreshExp(progress);
        Assert.Equal([1, 19, 20], saver.Added);
        Assert.Equal(0, calculator.GetExperienceLeft());
    }

    [Fact]
    public void Events_and_the_country_multiply_what_an_art_is_worth()
    {
        using var world = new LibraryWorld();
        world.Catalogue.Add("first", "a");
        var useCase = LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IExpDataProviderUseCase>();
        var setter = LibraryWorld.Get<IExpMultiplierSetter>();
        var usual = useCase.GetBaseExpForArt("a");
        Assert.Equal(0, usual % DBs.GameConfigDB.expPerPicture);
        setter.SetExpMultiplier(3);
        Assert.Equal((usual, 3 * usual), (useCase.GetBaseExpForArt("a"), useCase.GetExpForArt("a")));
        setter.SetExpMultiplier(-1);
        Assert.Equal(usual, useCase.GetExpForArt("a"));
    }

    [Theory]
    [InlineData(0, true, false, 1)] // a new player from a country of the first tier
    [InlineData(0, false, false, 0)] // an old one of whom nothing is known
    [InlineData(2, true, true, 2)]
    [InlineData(1, true, false, 1)]
    public void A_country_tier_is_chosen_once(int stored, bool isNew, bool isTier2, int kept)
    {
        using var world = new LibraryWorld();
        var record = LibraryWorld.Get<IDataModify>();
        if (stored != 0) record.SetCountryTier(stored);
        if (!isNew) LibraryWorld.Get<IInstallTimeSetter>().SetInstallTime(world.Host.UtcNow.AddDays(-1));

        var code = LibraryWorld.Get<ICountryCodeProvider>().CountryCode;
        using var tier = new CountryTierManager(new CountryTierConfig([code], ShouldUseCountryTier: false, CountryTier: 0));
        List<string> announced = [];
        tier.OnCountryTierSetFromCountryCode += new EventSink<bool, string, int>((isFirst, country, version) => announced.Add($"{isFirst} {country} {version}"));
        world.Host.Seconds(1.1);
        Assert.Equal((isTier2, kept), (tier.IsUserFromT2Country, LibraryWorld.Get<IDataAccess>().UserCountryTier.Tier));
        Assert.Equal(stored == 0 && isNew ? [$"True {code} 1"] : [], announced);
    }
}
