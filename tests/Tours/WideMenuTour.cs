using Orvane.Engine;

namespace Orvane.Tours.Tests;

/// <summary>The menu in windows of other shapes than a phone's.</summary>
public class WideMenuTour
{
    private static readonly string[] Tabs = ["Home", "Library", "Daily", "Studio", "Journey", "Friends"];

    [Theory]
    [InlineData("1920x1080", "--light")]
    [InlineData("1200x1000", "--language ru")]
    [InlineData("2560x1080", "--dark --language de")]
    [InlineData("1000x1000", "--light")]
    [InlineData("450x1050", "--light")]
    public void Every_tab_fills_the_window(string size, string others)
    {
        using var tour = MenuTour.OpenMenu($"--size {size} {others}", $"wide-{size}");
        JourneyTour.LetIn(tour);
        JourneyTour.Earn(tour, 20);
        foreach (var tab in Tabs)
        {
            tour.Tap($"{tab}TabButton");
            tour.Seconds(3);
            tour.Picture(tab);
            if (Sight.Shows("SocialChangeProfilePopup/Accept")) tour.Tap("SocialChangeProfilePopup/Accept");
        }

        tour.Seconds(2);
        tour.Picture("friends");
        tour.Tap("Header/SettingsButton");
        tour.Seconds(1);
        tour.Picture("settings");
    }
}
