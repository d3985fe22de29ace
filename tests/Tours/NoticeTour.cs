using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Platform;

namespace Orvane.Tours.Tests;

public class NoticeTour
{
    private const float HighestButton = 300;

    [Theory]
    [InlineData("")]
    [InlineData("--size 1920x1080")]
    public void A_notice_leaves_everything_else_to_be_clicked_and_waits_while_a_picture_is_open(string size)
    {
        using var tour = MenuTour.OpenMenu(size, "notice" + size);
        foreach (var tab in (string[])["Home", "Library", "Daily", "Studio"])
        {
            tour.Tap($"{tab}TabButton");
            tour.Seconds(2);
            // On a phone the lists leave no room, so a part of a tile is covered there.
            var buttons = Node.FindComponents<Button>()
                .Where(button => (Screen.IsWide || button.Rectangle.Height <= HighestButton) && Sight.PlaceToTap(button.Node) is not null).ToList();
            Tell();
            tour.See("PhoneNotice/Otis");
            tour.Seconds(1);
            tour.Picture(tab);
            Assert.DoesNotContain(buttons, static button => Sight.PlaceToTap(button.Node) is null);
            tour.Tap("CloseNotice");
            tour.WaitUntilGone("PhoneNotice/Otis");
        }

        tour.AskForFreeArt();
        tour.WaitForArt();
        Tell();
        tour.Seconds(10);
        Assert.False(Sight.Shows("PhoneNotice/Otis"));
        tour.Tap("BackPlace/BackButton");
        tour.See("PhoneNotice/Otis");

        static void Tell() => PhoneNotice.Show("Otis", "has a gift for you", null, static () => { });
    }
}
