using System.IO.Compression;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame.Tests;

public class ServiceTests
{
    private const string Rankings = "meta_game/get_player_level_percentages";
    private const string Levels = "meta_game/get_player_level_resource_path";

    [Theory]
    [InlineData(""" "1": [100, 50.0], "2": [40, 30.5], "3": [10, 0.456] """, "150 50 10", "50 30 0.46")]
    [InlineData(""" "1": [100, 10], "2": [40, 20], "3": [10, 30] """, "150 50 10", "30 30 30")]
    [InlineData(""" "3": [10, 30], "2": [40, 20], "1": [100, 10] """, "150 50 10", "10 20 30")]
    [InlineData(""" "1": [1, 99.999], "2": [1, 0.996] """, "2 1 0", "100 1 0")]
    [InlineData(""" "1": [5, 100], "4": [1, 9] """, "", "")]
    public void Who_stands_on_a_level_has_reached_all_below(string members, string players, string percentages)
    {
        using var world = new JourneyWorld().Start();
        world.Answers[Rankings] = $$"""{ "player_level_percentages": { {{members}} } }""";
        using var badges = StartBadges(world, levels: 3);
        Orl.AddInterface<ILevelsInfoProvider>(badges);
        using (new MultiMetaGameRankingsProvider()) world.Pass(1);

        using var nextRun = new MultiMetaGameRankingsProvider();
        var stored = nextRun.GetRankings();
        Assert.Equal((players, percentages), (string.Join(' ', stored.RankingsUsersCount.Values), string.Join(' ', stored.RankingsPercentage.Values)));
    }

    [Fact]
    public void A_badge_pack_gives_only_its_own_four_files_and_a_broken_one_is_fetched_again()
    {
        using var world = new JourneyWorld().Start();
        world.Host.Network.Answer("level_4.zip", "no archive");
        using var badges = StartBadges(world, levels: 4);
        var folder = Path.Combine(PersistentData.Folder, "MarowenJourney");
        Assert.False(Directory.Exists(folder));

        world.Host.Network.Answer("level_4.zip", Pack("level_4/active.png", "level_4/inactive.png", "level_4/symbol.png", "level_5/active.png", "../evil.png"));
        world.Pass(10);
        Assert.Equal(4, Directory.GetFiles(PersistentData.Folder, "*.*", SearchOption.AllDirectories)
            .Count(file => file.EndsWith(".png") || file.EndsWith("Colors.json")));
        Assert.Equal((8, Color.Parse("#102030")), (badges.GetSources(4).ActiveImage!.Texture.Width, badges.GetSources(4).TextColor));
        Assert.Equal([1, 2, 3, 4], world.Host.Run(badges.GetSourcesForAllLevelAsync()).Select(look => look.Level));
        Assert.Equal([4, 1], new[] { 8, 9 }.Select(level => badges.GetSourcesForAllLevel().ForLevel(level).Level));

        var requests = world.Host.Network.Requests.Count;
        world.Pass(60);
        Assert.Equal(requests, world.Host.Network.Requests.Count);
    }

    [Theory]
    [InlineData("2026-03-02T08:00:00", "2026-03-03 04:00")]
    [InlineData("2026-03-01T08:00:00", null)]
    [InlineData("2026-03-02T08:00:00Z", null)]
    [InlineData("", null)]
    public void A_new_installation_goes_on_from_the_last_claim(string claimedAt, string? nextReward)
    {
        using var world = new JourneyWorld().Start();
        world.Answers["awards/get_last_claimed"] = $$"""{ "claimed_at": "{{claimedAt}}" }""";
        Orl.AddInterface<ISpecificRewardProvider>(new PelmoraMarowenJourneyMarowenJourneyReward());
        using var rewards = new MultiMetaGameLevelRewardProvider();
        world.Pass(1);
        Assert.Equal(nextReward, rewards.GetRewardAccess() is { IsRewardAvailable: false } access ? $"{access.NextRewardToClaimTime:yyyy-MM-dd HH:mm}" : null);
    }

    [Fact]
    public void Whoever_signs_in_while_the_last_claim_is_being_asked_for_waits_by_the_new_account()
    {
        using var world = new JourneyWorld().Start();
        Orl.AddInterface<ISpecificRewardProvider>(new PelmoraMarowenJourneyMarowenJourneyReward());
        world.Answers["awards/get_last_claimed"] = """{ "claimed_at": "2026-03-02T02:00:00" }""";
        using var rewards = new MultiMetaGameLevelRewardProvider();
        world.Answers["awards/get_last_claimed"] = """{ "claimed_at": "2026-03-02T10:00:00" }""";
        world.SignIn("bob");
        world.Pass(1);
        Assert.Equal(new DateTime(2026, 3, 3, 6, 0, 0), rewards.GetRewardAccess().NextRewardToClaimTime);
    }

    [Fact]
    public void A_claim_is_told_once_however_many_rewards_were_handed_out()
    {
        using var world = new JourneyWorld().Start();
        var amounts = new PelmoraMarowenJourneyMarowenJourneyReward();
        Orl.AddInterface<ISpecificRewardProvider>(amounts);
        using var rewards = new MultiMetaGameLevelRewardProvider();
        using var first = rewards.GetRewardForCurrentLevel();
        using var second = rewards.GetRewardForCurrentLevel();
        var dates = 0;
        rewards.OnRewardAvailableDateChangedAfterClaim += rewards.CreateHandler<DateTime>(_ => dates++);
        amounts.OnRewardClaimed.Invoke("");
        Assert.Equal((1, false), (dates, rewards.GetRewardAccess().IsRewardAvailable));
        Assert.Equal("2026-03-02T12:00:01Z", Assert.Single(world.Asked, ask => ask.Route == "awards/claim").Body["claimed_at"].Value);

        rewards.ResetClaimRewardTime();
        Assert.True(rewards.GetRewardAccess().IsRewardAvailable);
    }

    [Fact]
    public void Only_a_change_of_the_journey_is_reported()
    {
        using var world = new JourneyWorld().SetOut();
        using var detector = new EventStatusChangedDetector(JourneyWorld.Engine, JourneyWorld.Engine);
        List<string> reports = [];
        detector.OnEventStatusChanged += detector.CreateHandler<int, int, string, string>(
            (level, points, id, state) => reports.Add($"{level} {points} {id} {state}"));
        world.Pass(400, frame: 1);
        JourneyWorld.Engine.AddPoints(5);
        world.Pass(400, frame: 1);
        Assert.Equal(["1 0 1 InProgress", "1 5 1 InProgress"], reports);
    }

    [Theory]
    [InlineData("-00:00:05", "00:00:00")]
    [InlineData("1.00:00:00", "24:00:00")]
    [InlineData("1.05:00:00", "1 d 5 h")]
    [InlineData("9.00:00:00", "9 d")]
    [InlineData("9.03:00:00", "1 w 2 d")]
    [InlineData("14.00:00:00", "2 w")]
    [InlineData("45.00:00:00", "1 mo 14 d")]
    public void A_time_left_is_told_in_two_units_at_most(string span, string text)
    {
        using var host = new HeadlessHost();
        Assert.Equal(text, TimeSpan.Parse(span).FormatTimeSpan(new DateTime(2026, 1, 15)));
    }

    [Theory]
    [InlineData(100, 9, null)]
    [InlineData(0, 0, "Nobody has got this far yet")]
    [InlineData(0, 3, "3 players got this far")]
    [InlineData(0.05f, 1, "One player got this far")]
    [InlineData(0.1f, 1, "0.1% got this far")]
    [InlineData(0.46f, 1, "Fin qui: 0,5%", "it")]
    public void A_row_of_the_ranking_counts_the_few_and_gives_a_share_of_the_many(float percentage, int players, string? text, string language = "en-GB")
    {
        using var world = new InterfaceWorld();
        Terms.Language = language;
        var row = Assets.Need<Template>("Prefabs/Journey/RankingRow").Instantiate<MultiMetaGameRankingElement>(null);
        row.PositionInformationUpdate(percentage, players);
        Assert.Equal(text, row.Node.GetAllInChildren<Text>().FirstOrDefault(label => label.Name == "Info")?.Content);
    }

    private static LevelsInfoProvider StartBadges(JourneyWorld world, int levels)
    {
        world.Answers[Levels] = $$"""{ "level_resource_path": "https://store/badges.zip", "level_count": {{levels}} }""";
        var badges = new LevelsInfoProvider();
        badges.Initialize();
        world.Pass(1);
        return badges;
    }

    private static byte[] Pack(params string[] pictures)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var name in pictures)
                using (var entry = zip.CreateEntry(name).Open()) entry.Write(new Texture(8, 8).EncodePng());
            using var colors = zip.CreateEntry("level_4/Colors.json").Open();
            colors.Write("""{ "text_color": "#102030" }"""u8);
        }

        return bytes.ToArray();
    }
}
