using Orvane.Commons.Wrappers;
using Orvane.Content.Catalogue;
using Orvane.Content.UserState;
using Orvane.Domains.Infrastructure.Content.ContentImageLoader;
using Orvane.Engine.Drawing;
using Orvane.Framework.ArtPreview;
using Orvane.Gameplays.Coloring.Preview;

namespace Orvane.Gameplays.Coloring.Tests;

public class PreviewTests
{
    [Fact]
    public void A_tile_that_leaves_with_half_of_its_preview_leaves_no_picture_behind()
    {
        using var world = new OpenedArt();
        var info = new CollectionInfo("c", "01.01.2026", CollectionType.Normal, isPremiumOnly: false, eventLengthInDays: 0, Color.White);
        info.Arts.Add(new ArtInfo("a", 1, 1, Color.White, info, null, ArtLockedType.Unlocked), "a");
        using var arts = new LegacyAccessCache();
        using var collection = new PlayableContentCollection(arts, info, default);
        var colored = new Texture(2, 2);
        var loader = new ColoringArtPreviewLoader(collection.Items.First(), "", new HalfQueue(colored));

        var preview = loader.LoadPreview(TextureSize.Mini);
        loader.Dispose();
        world.Host.Frame();

        Assert.True(preview.IsCanceled && colored == null);
    }

    /// <summary>Has the coloured picture at once and the lines never.</summary>
    private sealed class HalfQueue(Texture colored) : IPrioritizedDownloadQueue
    {
        public IPrioritizedDownloadRequest Enqueue(
            ImageLoadRequest request, string artId, int viewportPriority, DownloadPhase phase, CancellationToken cancellationToken) =>
            new Request(phase == DownloadPhase.Colored ? Task.FromResult(new Optional<Texture>(colored)) : new TaskCompletionSource<Optional<Texture>>().Task);

        public void SetVelocityGating(bool isGating) { }
        public void Suspend() { }
        public void Resume() { }
        public void Dispose() { }

        private sealed class Request(Task<Optional<Texture>> result) : IPrioritizedDownloadRequest
        {
            public bool IsCancelled => false;
            public Task<Optional<Texture>> WaitForResult(CancellationToken cancellationToken) => Engine.Waits.WithCancellation(result, cancellationToken);
        }
    }
}
