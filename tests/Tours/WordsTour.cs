using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Tours.Tests;

public class WordsTour
{
    [Theory]
    [InlineData("phone")]
    [InlineData("tablet")]
    public void All_words_fit_in_every_language(string profile)
    {
        using var tour = MenuTour.OpenMenu($"--profile {profile}");
        JourneyTour.LetIn(tour);
        JourneyTour.Earn(tour, 20);
        List<string> cut = [];
        foreach (var tab in (string[])["Home", "Library", "Daily", "Studio", "Journey"])
        {
            tour.Tap($"{tab}TabButton");
            Read(tab);
        }

        tour.Tap("Header/SettingsButton");
        Read("settings");
        tour.Tap("CloseSettings");
        tour.WaitUntilGone("SettingsPanel");
        var popups = Orl.Get<IPopupsSpawn>()!.PopupSystem;
        foreach (var type in Enum.GetValues<PopupType>().Where(static type => Assets.Load<Template>($"Prefabs/Popups/{type}") is not null))
        {
            var popup = popups.SpawnOnDemand<IUIPopupController>(type, null);
            Read($"{type}");
            popup?.ClosePopup();
            tour.Seconds(0.3);
        }

        tour.AskForFreeArt();
        tour.WaitForArt();
        tour.Seconds(1);
        Player.Do(100);
        tour.See("NavigationOptionBar/Next", 90);
        Read("a finished picture");
        tour.Tap("NavigationOptionBar/Share");
        tour.See("SharedPicture");
        Read("the share sheet");
        Assert.True(cut.Count == 0, string.Join('\n', cut));

        void Read(string screen)
        {
            tour.Seconds(0.5);
            foreach (var language in Terms.Languages)
            {
                Terms.Language = language;
                tour.Frames(2);
                cut.AddRange(Sight.FindCutTexts().Select(text => $"{screen}, {language}: {text}"));
            }

            Terms.Language = "en";
            tour.Frames(2);
        }
    }
}
