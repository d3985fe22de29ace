using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class StartReportTests
{
    [Fact]
    public void Open_collections_are_reported_by_fives_and_once_across_runs()
    {
        using var world = new EconomyWorld().With("a b c d e f g");
        using var claim = Use<IClaimCollection>();
        foreach (var id in "abcdef") claim.Claim(Collection($"{id}"), ClaimSource.OnlyCollectionGift);
        Assert.Equal(["a,b,c,d,e", "f"], Run());
        Assert.Empty(Run());
        claim.Claim(Collection("g"), ClaimSource.OnlyCollectionGift);
        Assert.Equal(["g"], Run());

        static List<string> Run()
        {
            List<string> reports = [];
            using var reporter = new LevelUnlockedCollectionsReporter();
            reporter.OnLevelUnlockedCollectionsReported += reporter.CreateHandler<string>(reports.Add);
            _ = reporter.Run();
            Refresh();
            return reports;
        }
    }

    [Fact]
    public void Free_arts_are_reported_when_their_number_has_changed()
    {
        using var world = new EconomyWorld().With("green_room locked >soon");
        using var claim = Use<IClaimCollection>();
        claim.Claim(Collection("soon"), ClaimSource.OnlyCollectionGift);
        using var reporter = new FreeArtsLeftReporter();
        List<int> counts = [];
        reporter.AvailablePicturesLeft += reporter.CreateHandler<int>(counts.Add);
        reporter.Report();
        reporter.Report();
        Finish("green_room1");
        reporter.Report();
        Assert.Equal([2, 1], counts);
    }

    [Theory]
    [InlineData("""{ "experimentNumber": 3, "countryTier": "2", "other": 1 }""", "3 2")]
    [InlineData("""{ "rvBucket": "test" }""", "test")]
    [InlineData("[1]", "")]
    [InlineData("""{ "DeveloperApiKey": "secret" """, "")]
    public void A_launch_message_gives_its_parameters_and_is_never_logged(string message, string values)
    {
        using var game = new TestGame();
        var parameters = new StartingParameters(message);
        Assert.Equal(values, string.Join(' ', Enum.GetValues<ParameterType>().Where(parameters.HasParameter).Select(parameters.GetParameter)));
        Assert.DoesNotContain(TestGame.Logged(LogSeverity.Error), error => error.Contains("secret"));
    }
}
