using Orvane.Content;
using Orvane.Gameplays;
using Orvane.Gameplays.Coloring;
using Orvane.UI;
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Gameplays.Coloring.Tests;

public class ShelfTests
{
    private static ArtProgressManager Work => Node.FindComponents<ArtProgressManager>()[0];
    private static IPlayableContentItem Item => Orl.Get<IUserState>()!.PlayableContent.AllItems.First();

    [Fact]
    public void A_picture_is_found_again_on_the_shelf_as_it_was_left()
    {
        using var shelf = new OpenedShelf();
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
            var place = Node.FindComponents<ShelfPicture>()[0].Node.Position;
            shelf.Program.Tap(new Vector2(place.X, place.Y));
            shelf.Program.Host.Until(() => Node.FindComponents<ArtProgressManager>().Count > 0 && OpenedShelf.IsUncovered, "The picture");
        }

        void Leave()
        {
            Node.FindComponents<StackedBackButton>()[0].OnButton();
            shelf.Program.Host.Until(() => Node.FindComponents<ShelfPicture>().Count > 0 && OpenedShelf.IsUncovered, "The shelf");
        }
    }
}
