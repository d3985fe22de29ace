using Orvane.ArtScene;

namespace Orvane.Tours.Tests;

/// <summary>A wide window with each game, and the menu. Its sheet is the picture at the head of the README: ./look tour Five_games.</summary>
public class FiveGamesTour
{
    [Fact]
    public void Five_games()
    {
        using var tour = new Tour("--game coloring --art fox_in_snow --size 1920x1080");
        Show("colour by number", 20);
        Next("--game diamond --art hummingbird_at_blossom", "diamond painting", 62);
        Next("--game crossstitch --art cat_on_window_sill", "cross-stitch", 58);
        Next("--game jigsaw --art owl_and_moon", "jigsaw", 60);
        Next("--game blockjigsaw --art koi_and_lily_pads", "block jigsaw", 60);
        tour.Restart("--game coloring --size 1920x1080");
        tour.Tap("LibraryTabButton");
        tour.Seconds(4);
        tour.Picture("the library");

        void Next(string arguments, string name, float percentage)
        {
            tour.Restart($"{arguments} --size 1920x1080");
            Show(name, percentage);
        }

        void Show(string name, float percentage)
        {
            tour.Until(() => Engine.Node.FindComponents<ProgressSimulator>().Count > 0);
            tour.Seconds(2);
            if (Sight.Shows("ChooseInputSchemePopup")) tour.Tap("TwoHands");
            Player.Do(percentage);
            tour.Seconds(4);
            // The lessons' hand would cover the best of the picture.
            if (Engine.Node.FindByName("HandPointerPopup") is { } hand) hand.SetActive(false);
            tour.Seconds(0.1);
            tour.Picture(name);
        }
    }
}
