using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Tours.Tests;

/// <summary>Pictures that do not arrive.</summary>
public class DownloadsTour
{
    private const string Message = "The download didn’t work";

    [Fact]
    public void A_picture_that_the_server_refuses_is_offered_again()
    {
        using var tour = new Tour();
        tour.Excuse("could not be written");
        tour.WaitForArt();
        Player.Do(100);
        tour.LeaveFinishedArt();
        var missing = Player.Arts.Where(art => !art.IsFinished() && art.GetLockType() == ArtLockType.Unlocked && !PackageOf(art).IsReady()).ToList();
        var (refused, next) = (missing[0], missing[1]);
        Refuse(tour, refused);
        tour.Tap($"CollectionTile#{refused.Collection.Id}");
        tour.Tap($"ArtTile#{refused.Id}");
        tour.Tap("OpenArt");
        tour.See(Message);
        tour.Seconds(1);
        tour.Picture("refused");
        tour.Tap("NoConnectionPopup/Try again");
        tour.WaitUntilGone(Message);
        tour.See(Message);
        tour.Tap("NoConnectionPopup/Later");
        tour.WaitUntilGone(Message);
        tour.Seconds(0.5);
        tour.Picture("later");

        // Where its file belongs there is no room for it.
        Allow(tour);
        var folder = Path.GetDirectoryName(PackageOf(refused).GetEntireRemotePath())!;
        Directory.Move(folder, folder + " aside");
        File.WriteAllText(folder, "");
        tour.Tap("OpenArt");
        tour.See(Message);
        File.Delete(folder);
        Directory.Move(folder + " aside", folder);
        tour.Tap("NoConnectionPopup/Try again");
        tour.WaitForArt();
        Assert.Equal(refused.Id, Player.OpenArt);

        Refuse(tour, next);
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.FinishUntil(Message);
        tour.Seconds(1);
        tour.Picture("the next one refused");
        Allow(tour);
        tour.Tap("NoConnectionPopup/Try again");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt == next.Id);
    }

    [Fact]
    public void A_start_waits_for_a_silent_backend_only_until_the_last_catalogue_will_do()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        File.WriteAllText(Path.Combine(tour.DataFolder, "troubles.json"), """{ "/": { "delaySeconds": 1000 } }""");
        tour.Restart();
        var begun = tour.SecondsPlayed;
        tour.WaitForMenu();
        // The request itself is given up after 30 s.
        Assert.InRange(tour.SecondsPlayed - begun, 0, 29);
    }

    [Fact]
    public void On_a_slow_line_the_next_pictures_download_follows_its_click()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        var first = Player.OpenArt;
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.Until(() => Tour.IsUncovered && Player.OpenArt is { } next && next != first);
        File.WriteAllText(Path.Combine(tour.DataFolder, "troubles.json"), """{ "/content/": { "delaySeconds": 1000 } }""");
        tour.Seconds(1);
        Player.Do(100);
        tour.Tap("NavigationOptionBar/Next picture");
        tour.Tap("ClaimAll");
        tour.Until(() =>
        {
            Assert.False(Sight.Shows("NavigationOptionBar/Share"));
            return Sight.Shows("NextGamePopup");
        });
        tour.Seconds(1);
        tour.Picture("the next picture is on its way");
    }

    private static IRemoteData<byte[]> PackageOf(IPlayableContentItem art) => Orl.Get<IRemoteDataAccess>()!.GetArtRemoteData(art.Id).ZipFile;

    private static void Refuse(Tour tour, IPlayableContentItem art) =>
        File.WriteAllText(TroublesOf(tour), $$"""{ "/content/coloring/V1/art_{{art.Id}}/zipFile": { "status": 503 } }""");

    private static void Allow(Tour tour) => File.Delete(TroublesOf(tour));

    private static string TroublesOf(Tour tour) => Path.Combine(tour.DataFolder, "troubles.json");
}
