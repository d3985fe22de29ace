using System.Text.Json.Nodes;
using Orvane.ArtScene;
using Orvane.Engine;

namespace Orvane.Tours.Tests;

public class AnalyticsTour
{
    [Fact]
    public void What_a_new_player_does_reaches_the_backend_once_and_in_order_through_an_outage_and_a_kill()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        File.WriteAllText(troubles, """{ "/analytics": { "status": 503 } }""");
        Node.FindComponents<ProgressSimulator>()[0].SimulateProgress(100);
        tour.LeaveFinishedArt();

        tour.KillAndRestart();
        tour.Until(() => Tour.IsUncovered);
        File.Delete(troubles);
        List<(int Number, string Name)> events = [];
        tour.Until(() => GameTime.FrameCount % 120 == 0 && (events = Read(tour)).Exists(one => one.Name == "HistoricalExitInfo/"), seconds: 120);

        string[] story =
        [
            "Other/AppStart", "Milestones/AppStarted", "PictureColoring/OpenedEmptyPicture", "Milestones/PictureFinished",
            "PictureColoring/Closed", "Other/AppStart", "HistoricalExitInfo/",
        ];
        Assert.Equal(story, events.Select(one => one.Name).Where(story.Contains));
        Assert.Equal(Enumerable.Range(1, events.Count), events.Select(one => one.Number));
        Assert.Single(events, one => one.Name == "UserSource/InstallReferrer");
        Assert.Single(events, one => one.Name == "IDFAUploader/SentWithSuccess");
        Assert.Contains(events, one => one.Name == "MultiMetaGame/OnStarted");
        Assert.Contains("Milestones/AppStarted", Ask(tour.EventsPage + "&filter=milestones"));
    }

    private static string Ask(string address)
    {
        using var client = new HttpClient();
        return Task.Run(() => client.GetStringAsync(address)).GetAwaiter().GetResult();
    }

    private static List<(int Number, string Name)> Read(Tour tour) =>
    [
        .. JsonNode.Parse(Ask(tour.EventsPage.Replace("/analytics", "/analytics.json")))!.AsArray()
            .Select(one => (Number: int.Parse((string?)one!["eventNumberFromAppInstall"] ?? "0"), Name: $"{one["category"]}/{one["action"]}"))
            .Where(one => one.Number > 0)
            .Order(),
    ];
}
