using System.Numerics;
using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Gameplays.Coloring.Tests;

public class MenuTests
{
    private static ArtProgressManager Work => Node.FindComponents<ArtProgressManager>()[0];
    private static IPlayableContentItem Item => Orl.Get<IUserState>()!.PlayableContent.AllItems.First();

    [Fact]
    public void A_picture_is_found_again_in_the_menu_as_it_was_left()
    {
        using var menu = new OpenedMenu().Unlocked();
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
        Assert.Equal(PlayableItemCompletionStatus.Finished, Item.CompletionStatus);

        void Open()
        {
            // Only the first time: the menu comes back with the collection open.
            if (Node.FindComponents<UIArtTile>().Count == 0) Tap(Node.FindComponents<UICollectionTile>()[0]);
            var tile = Node.FindComponents<UIArtTile>()[0];
            Tap(tile);
            Tap(tile);
            menu.Program.Host.Until(() => Node.FindComponents<ArtProgressManager>().Count > 0 && OpenedMenu.IsUncovered, "The picture");
        }

        void Tap(Component tile)
        {
            menu.Program.Tap(new Vector2(tile.Position.X, tile.Position.Y));
            for (var frame = 0; frame < 30; frame++) menu.Program.Host.Frame();
        }

        void Leave()
        {
            Node.FindComponents<StackedBackButton>()[0].OnButton();
            menu.Program.Host.Until(() => Node.FindComponents<UIArtTile>().Count > 0 && OpenedMenu.IsUncovered, "The menu");
        }
    }
}
