using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Library;
using IPuzzlePieces = Orvane.Gameplays.BlockJigsaw.IPuzzlePieces;
using IPuzzlePiecesFactory = Orvane.Gameplays.BlockJigsaw.IPuzzlePiecesFactory;

namespace Orvane.Desktop;

/// <summary>Plays by itself: does a part of a picture, leaves it and finds it again. So a published program is tried as it is, without tests beside it.</summary>
internal static class TrialRun
{
    private const float Percentage = 30;
    private const double Patience = 180;
    private const int MostAttempts = 3;

    /// <summary>Also a board that never rests looks the same in some of its frames.</summary>
    private const int FramesOfRest = 100;

    private static IEnumerable<IPlayableContentItem> Arts => Orl.Get<IUserState>()!.PlayableContent.MainContent.AllItems;
    private static string? OpenArt => Orl.Get<ICurrentOpenedArtProvider>()!.GetCurrentArtId();

    public static async Task Play(GameLoop loop)
    {
        try
        {
            await Until(() => Game.IsUncovered, "the game is ready");
            // The first start begins in a picture, and each later one in the menu.
            var art = OpenArt is { } first ? Arts.First(art => art.Id == first) : Arts.MaxBy(art => art.NormalizedProgress())!;
            if (OpenArt is not null) await Begin(art);
            var done = art.NormalizedProgress();
            await Open(art);
            // The record may tell of work that is lost. Not every game has more to ask.
            var found = Orl.Get<IProgressInfoProvider>()?.GetProgress() ?? done;
            await Until(() => GameTime.FrameCount - Renderer.LastWideChange > FramesOfRest, $"{art.Id} rests: it lies open and untouched, and is drawn anew all the same");
            await Leave(art);
            found = Math.Min(found, art.NormalizedProgress());
            if (done == 0 || found < done) throw new InvalidDataException($"Of the {done:P0} that were done of {art.Id}, {found:P0} are left.");
            Console.WriteLine($"{Device.Game}: {art.Id} was opened, left and found again.");
        }
        catch (Exception failure)
        {
            Log.Failure(failure);
        }

        loop.Quit();
    }

    private static async Task Begin(IPlayableContentItem art)
    {
        for (var attempt = 0; attempt < MostAttempts && art.NormalizedProgress() == 0; attempt++)
        {
            if (OpenArt is null) await Open(art);
            await Until(() => Node.FindComponents<ProgressSimulator>().Count > 0, $"{art.Id} can be played");
            await Waits.UnscaledSeconds(2);
            // The block jigsaw first asks how the device is held.
            if (Node.FindByName("TwoHands") is { } answer) answer.Get<Toggle>()!.IsOn = true;
            await Waits.UnscaledSeconds(1);
            if (Orl.Get<IPuzzlePieces>() is { } blocks) await LayBlocks(blocks);
            else Node.FindComponents<ProgressSimulator>()[0].SimulateProgress(Percentage);
            await Leave(art);
        }
    }

    /// <summary>By hand: they come three at a time, and what slips out of the hand flies back.</summary>
    private static Task LayBlocks(IPuzzlePieces blocks) => Until(() =>
    {
        if (100 * Orl.Get<IProgressInfoProvider>()!.GetProgress() >= Percentage) return true;

        var waiting = blocks.OfferedPieces.Select(Orl.Get<IPuzzlePiecesFactory>()!.Get).FirstOrDefault(static block => block is { Controller.IsInteractive: true });
        if (waiting is not { Controller: var block }) return false;

        var screen = Orl.Get<ICameraRigCoordinatesTranslator>()!;
        var slot = screen.BoardToScreen(block.FinalBoardPosition).Position;
        Input.Report(0, screen.BoardToScreen(block.Position).Position, TouchPhase.Began);
        Input.Report(0, slot, TouchPhase.Moved);
        Input.Report(0, slot, TouchPhase.Ended);
        return false;
    }, "blocks are laid");

    private static async Task Open(IPlayableContentItem art)
    {
        // It belongs to the menu, which the picture takes the place of.
        using (var downloader = Orl.Get<IUseCaseProvider>()!.CreateInstance<IPlayableContentGameplayFileDownloader>())
            await downloader.DownloadFileIfNeeded(art, progress: null);
        Orl.Get<IPlayableItemOpen>()!.OpenPlayableItem(art);
        await Until(() => OpenArt == art.Id && Game.IsUncovered, $"{art.Id} is open");
    }

    private static async Task Leave(IPlayableContentItem art)
    {
        // What lies over the picture is left first.
        await Until(() =>
        {
            if (OpenArt is not null && Game.IsUncovered) Node.FindComponents<StackedBackButton>().FirstOrDefault()?.OnButton();
            return OpenArt is null && Game.IsUncovered;
        }, $"{art.Id} is left");
    }

    private static async Task Until(Func<bool> condition, string what)
    {
        for (var begun = GameTime.SinceProcessStart; !condition(); await Waits.UnscaledSeconds(1))
            if (GameTime.SinceProcessStart - begun > Patience) throw new TimeoutException($"Nobody waits longer until {what}.");
    }
}
