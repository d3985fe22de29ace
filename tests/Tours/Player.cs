using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tours.Tests;

/// <summary>What the player has, and short cuts for tours that are about something else.</summary>
public static class Player
{
    public static IEnumerable<IPlayableContentItem> Arts => Orl.Get<IUserState>()!.PlayableContent.MainContent.AllItems;
    public static string? OpenArt => Orl.Get<ICurrentOpenedArtProvider>()!.GetCurrentArtId();

    public static (int Level, int Experience) Standing
    {
        get
        {
            var level = Orl.Get<IUserState>()!.ExperienceProgression.PlayerLevel;
            return (level.Level, level.Experience);
        }
    }

    public static int Coins
    {
        get
        {
            using var coins = Orl.Get<IUseCaseProvider>()!.CreateInstance<ICoinAmount>();
            return coins.Amount;
        }
    }

    /// <summary>Does the open art up to that percentage, in any game.</summary>
    public static void Do(float percentage) => Node.FindComponents<ProgressSimulator>()[0].SimulateProgress(percentage);

    public static void WaitForArt(this Tour tour) => tour.Until(() => Tour.IsUncovered && OpenArt is not null);

    /// <summary>Waits for the art, and answers the question that some games begin with.</summary>
    public static void BeginArt(this Tour tour)
    {
        tour.WaitForArt();
        tour.Seconds(1);
        if (Sight.Shows("ChooseInputSchemePopup")) tour.Tap("TwoHands");
        tour.Seconds(1);
    }

    public static void WaitForMenu(this Tour tour) => tour.Until(() => Tour.IsUncovered && OpenArt is null && Scenes.IsLoaded("MainScene"));

    /// <summary>Leaves the first finished art for the menu, and confirms the level that it has brought.</summary>
    public static void LeaveFinishedArt(this Tour tour)
    {
        tour.Until(() => Sight.Shows("NavigationOptionBar") || Sight.Shows("NextPicture") || Sight.Shows("LevelUpPopup"));
        tour.GoBackToMenu();
        // Some games tell it before the menu, which otherwise begins with it when all that it waits for is there.
        if (((LevelUp)Orl.Get<ILevelUp>()!).WasLevelUpRequested) tour.Tap("LevelUpPopup/Ok");
        tour.WaitUntilGone("LevelUpPopup");
    }

    /// <summary>Closes whatever is open, and the art at last.</summary>
    public static void GoBackToMenu(this Tour tour)
    {
        tour.Until(() =>
        {
            if (Sight.Find("BackPlace/BackButton").Select(Sight.PlaceToTap).FirstOrDefault() is { } button) tour.Tap(button);
            else tour.Press(Key.Escape);
            tour.Seconds(0.5);
            return OpenArt is null;
        });
        tour.WaitForMenu();
    }

    /// <summary>Claims and confirms whatever follows a finished art, until that thing is on the screen.</summary>
    public static void FinishUntil(this Tour tour, string thing) => tour.Until(() =>
    {
        foreach (var button in (string[])["ClaimAll", "MarowenLevelUpProgressPopup/Sheet/Next", "LevelUp", "MultiMetaGameLevelUpPopup/Claim", "LevelUpPopup/Ok"])
            if (Sight.Find(button).Select(Sight.PlaceToTap).FirstOrDefault() is { } place) tour.Tap(place);
        return Sight.Shows(thing);
    }, what: $"'{thing}'");

    /// <summary>From the menu, without looking for its tile: the first art that costs nothing and is not finished.</summary>
    public static IPlayableContentItem AskForFreeArt(this Tour tour, Action<IPlayableContentItem>? whenDownloaded = null)
    {
        var art = Arts.First(art => !art.IsFinished() && art.GetLockType() == ArtLockType.Unlocked);
        tour.AskFor(art, whenDownloaded);
        return art;
    }

    /// <summary>Opens an art from the menu, without looking for its tile.</summary>
    public static void AskFor(this Tour tour, IPlayableContentItem art, Action<IPlayableContentItem>? whenDownloaded = null)
    {
        using var downloader = Orl.Get<IUseCaseProvider>()!.CreateInstance<IPlayableContentGameplayFileDownloader>();
        var download = downloader.DownloadFileIfNeeded(art, progress: null);
        tour.Until(() => download.IsCompleted);
        whenDownloaded?.Invoke(art);
        Orl.Get<IPlayableItemOpen>()!.OpenPlayableItem(art);
    }
}
