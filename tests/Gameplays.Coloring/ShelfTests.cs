using System.Numerics;
using Orvane.Bootstrap;
using Orvane.Commons.Events;
using Orvane.Content.UserState;
using Orvane.ContentMaker;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Framework.Library;
using Orvane.Framework.LoadingScreen;
using Orvane.Legacy.Base.Gameplay;
using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Progress;
using Orvane.UI.Shelf;

namespace Orvane.Gameplays.Coloring.Tests;

public class ShelfTests
{
    [Fact]
    public void A_picture_is_found_again_on_the_shelf_as_it_was_left()
    {
        using var program = new LocalProgram();
        var host = program.Host;
        MakeLibrary(program);
        Preferences.SetInt("IsFirstRun_KEY", 0);
        Scenes.Load("DirectorScene");
        try
        {
            Open();
            Assert.Equal(0, Work.GetProgress());
            Work.Simulate(50);
            var done = Work.GetProgress();
            Assert.InRange(done, 0.01f, 0.99f);
            Leave();
            Assert.Equal(PlayableItemCompletionStatus.InProgress, Item.CompletionStatus);

            Open();
            Assert.Equal(done, Work.GetProgress());
            Work.Simulate(100);
            Leave();
            Assert.Equal(PlayableItemCompletionStatus.Finished, Item.CompletionStatus);
        }
        finally
        {
            host.Run(Node.FindComponents<Bootstrapper>()[0].ApplicationRunner.Stop());
        }

        void Open()
        {
            host.Until(() => Node.FindComponents<ShelfPicture>().Count > 0 && IsUncovered, "The shelf");
            var place = Node.FindComponents<ShelfPicture>()[0].Node.Position;
            program.Tap(new Vector2(place.X, place.Y));
            host.Until(() => Node.FindComponents<ArtProgressManager>().Count > 0 && IsUncovered, "The picture");
        }

        void Leave()
        {
            Node.FindComponents<PlainArtScene>()[0].OnBackButton();
            host.Until(() => Scenes.IsLoaded("MainScene") && IsUncovered, "The way back");
        }
    }

    private static ArtProgressManager Work => Node.FindComponents<ArtProgressManager>()[0];
    private static IPlayableContentItem Item => Orl.Get<IUserState>()!.PlayableContent.AllItems.First();
    private static bool IsUncovered => !Orl.Get<ILoadingScreenManager>()!.IsActive;

    private static void MakeLibrary(LocalProgram program)
    {
        var options = new LibraryOptions
        {
            Folder = Path.Combine(program.ContentFolder, "coloring"), Today = DateOnly.FromDateTime(GameTime.UtcNow), PackageKey = program.PackageKey[..8], PackageVector = program.PackageKey[8..16],
        };
        var bucket = Path.Combine(options.Folder, "V1");
        Directory.CreateDirectory(bucket);
        var collection = PlannedCollection.PlanFor(options.Today).First(static collection => collection.Id == "first_strokes");
        collection = collection with { Arts = [collection.Arts[0]] };
        var writer = new ArtWriter(bucket, options);
        Catalogue.Write(bucket, [collection], collection.Arts.ToDictionary(static art => art.Id, writer.Write));
    }
}
