using Orvane.Content;
using Orvane.Engine;
using Orvane.Gameplays;

namespace Orvane.Tours.Tests;

/// <summary>All screens in wide windows, to look at: ./look tour Wide.</summary>
public class WideTour
{
    [Theory]
    [InlineData("coloring", "1920x1080")]
    [InlineData("diamond", "1920x1080")]
    [InlineData("crossstitch", "1920x1080")]
    [InlineData("jigsaw", "1920x1080")]
    [InlineData("blockjigsaw", "1920x1080")]
    [InlineData("coloring", "1200x1000")]
    [InlineData("jigsaw", "1200x1000")]
    [InlineData("diamond", "2560x1080")]
    [InlineData("blockjigsaw", "1200x1000")]
    public void Wide_pictures(string game, string size)
    {
        using var tour = new Tour($"--game {game} --profile tablet --size {size}", name: $"pictures-{game}-{size}");
        FinishFirst(tour);
        var art = Player.Arts.First(art => art.Id == (game switch { "diamond" => "hummingbird_at_blossom", "crossstitch" => "cat_on_window_sill", "jigsaw" => "fox_in_snow", _ => "balloons_over_hills" }));
        tour.AskFor(art);
        tour.WaitForArt();
        tour.Seconds(3);
        Player.Do(45);
        tour.Seconds(5);
        HideHand();
        tour.Picture("whole");
        if (game != "blockjigsaw") tour.Tap(Tour.Middle + new System.Numerics.Vector2(game == "coloring" ? 0 : 60, game == "coloring" ? -260 : 0));
        tour.Seconds(2);
        if (game == "jigsaw") tour.Drag(new(Screen.Width * 0.8f, 120), new(Screen.Width * 0.3f, 120));
        tour.Seconds(2);
        HideHand();
        tour.Picture("near");
        Player.Do(100);
        tour.See("NavigationOptionBar/Share");
        tour.Seconds(2);
        tour.Picture("finished");
        if (Sight.Shows("NavigationOptionBar/Next picture")) tour.Tap("NavigationOptionBar/Next picture");
        tour.Seconds(2);
        tour.Picture("reward");
        tour.TakeErrors();
    }

    [Theory]
    [InlineData("coloring", "1920x1080")]
    [InlineData("coloring", "1200x1000")]
    [InlineData("jigsaw", "2560x1080")]
    public void Wide_menu(string game, string size)
    {
        using var tour = new Tour($"--game {game} --profile tablet --size {size}", name: $"menu-{game}-{size}");
        FinishFirst(tour);
        foreach (var tab in (string[])["Home", "Library", "Daily", "Studio", "Journey", "Friends"])
        {
            if (!Sight.Shows($"{tab}TabButton")) continue;

            tour.Tap($"{tab}TabButton");
            tour.Seconds(3);
            tour.Picture(tab);
            if (Sight.Shows("SocialChangeProfilePopup/Accept")) tour.Tap("SocialChangeProfilePopup/Accept");
            if (tab == "Friends")
            {
                tour.Seconds(2);
                tour.Picture("friends");
            }
        }

        tour.Tap("LibraryTabButton");
        foreach (var collection in (string[])["first_strokes", "far_away"])
        {
            tour.Tap($"CollectionTile#{collection}");
            tour.Seconds(2);
            tour.Picture(collection);
            if (collection == "far_away") break;

            tour.Press(Key.Escape);
            tour.Seconds(1);
        }

        tour.Press(Key.Escape);
        tour.Seconds(1);
        tour.Tap("SettingsButton");
        tour.Seconds(1);
        tour.Picture("settings");
        tour.TakeErrors();
    }

    private static void HideHand()
    {
        if (Node.FindByName("HandPointerPopup") is { } hand) hand.SetActive(false);
        Node.FindComponents<Engine.Interface.Canvas>();
    }

    private static void FinishFirst(Tour tour)
    {
        tour.Until(() => Tour.IsUncovered);
        if (Player.OpenArt is null) tour.AskForFreeArt();
        tour.WaitForArt();
        tour.Seconds(1);
        if (Sight.Shows("ChooseInputSchemePopup")) tour.Tap("Two hands");
        tour.Seconds(1);
        Player.Do(100);
        tour.FinishUntil("LevelUpPopup/Ok");
        tour.Seconds(1);
        tour.Tap("LevelUpPopup/Ok");
        tour.WaitForMenu();
        tour.Seconds(2);
    }

    [Fact]
    public void Scan_blocks()
    {
        using var tour = new Tour("--game blockjigsaw --profile tablet --size 1920x1080", name: "scan");
        FinishFirst(tour);
        tour.AskFor(Player.Arts.First(art => art.Id == "koi_and_lily_pads"));
        tour.WaitForArt();
        tour.Seconds(3);
        foreach (var share in (float[])[30, 34, 38, 42, 46, 50, 54, 58])
        {
            Player.Do(share);
            tour.Seconds(4);
            HideHand();
            tour.Picture($"{share}");
        }

        tour.TakeErrors();
    }
}
