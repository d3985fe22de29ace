using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tours.Tests;

public class SharingTour
{
    [Theory]
    [InlineData("coloring")]
    [InlineData("diamond")]
    [InlineData("crossstitch")]
    [InlineData("jigsaw")]
    [InlineData("blockjigsaw")]
    public void A_finished_picture_is_shared_in_its_frame(string game)
    {
        using var tour = new Tour($"--game {game}");
        FinishArt(tour);
        tour.Picture("finished");
        tour.DoubleTap("NavigationOptionBar/Share");
        var shown = tour.See("SharedPicture");
        tour.Tap("CopyText");
        // An address of the backend could be opened by nobody.
        Assert.EndsWith("!", tour.Actions.Clipboard);
        Assert.Equal(game == "coloring", tour.Actions.Clipboard.Contains("coloured"));

        var file = "";
        tour.Actions.SaveDialog = _ => Path.Combine(tour.DataFolder, "keys.json", "impossible.png");
        tour.Tap("SaveFile");
        tour.Until(() => tour.See("ShareSheet/Status").Get<Text>()!.Content.StartsWith("The picture could not be saved. "));
        tour.Actions.SaveDialog = suggestion => file = suggestion;
        tour.Tap("SaveFile");
        tour.Until(() => tour.See("ShareSheet/Status").Get<Text>()!.Content == $"Saved as {file}");
        string? suggestedAgain = null;
        tour.Actions.SaveDialog = suggestion =>
        {
            suggestedAgain = suggestion;
            return null;
        };
        tour.Press(Key.Enter);
        Assert.Equal(file, suggestedAgain);
        tour.Picture("shared");
        tour.Picture("the file", File.ReadAllBytes(file));

        var saved = Texture.Decode(File.ReadAllBytes(file))!;
        Assert.Equal((1080, 1080), (saved.Width, saved.Height));
        Assert.True(saved.GetPixel(600, 20) is { R: > 0.95f, B: > 0.9f }, "The foot of the frame is paper.");
        Assert.True(saved.GetPixels(400, 400, 280, 280).Distinct().Count() > 3, "A picture lies in the frame.");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("ShareSheet");
        Assert.NotNull(Player.OpenArt);
        if (game != "crossstitch") return;

        tour.Tap("NavigationOptionBar/ExtraOptionButton");
        tour.Actions.SaveDialog = suggestion => file = suggestion;
        tour.Tap("SaveFile");
        tour.Until(() => tour.See("ShareSheet/Status").Get<Text>()!.Content == $"Saved as {file}");
        tour.Picture("its pattern");
        Assert.EndsWith(".html", file);
        Assert.Contains("<svg", File.ReadAllText(file));
        Assert.DoesNotContain("<a ", File.ReadAllText(file));
    }

    [Fact]
    public void The_games_own_popup_leads_on_to_the_sheet()
    {
        using var tour = new Tour("--developer --pretend share-popup --dark --language fr");
        FinishArt(tour);
        tour.Tap("NavigationOptionBar/Partager");
        tour.Tap("CustomSharePopup/Close");
        tour.Tap("NavigationOptionBar/Partager");
        tour.See("CustomSharePopup/More");
        tour.Seconds(1);
        tour.Picture("the popup");
        tour.Tap("CustomSharePopup/More");
        tour.See("SharedPicture");
        tour.Seconds(1);
        tour.Picture("the sheet");
        Assert.False(Sight.Shows("CustomSharePopup"));
    }

    internal static void FinishArt(Tour tour)
    {
        tour.BeginArt();
        Player.Do(100);
        tour.See("NavigationOptionBar/Next", 90);
        tour.Seconds(1);
    }
}
