using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring.Tests;

public class PreviewTests
{
    [Fact]
    public void A_tile_that_leaves_with_half_of_its_preview_leaves_no_picture_behind()
    {
        using var world = new OpenedArt();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts);
        var colored = new Texture(2, 2);
        var loader = new ColoringArtPreviewLoader(collection.Items.First(), "", new HalfQueue(colored));

        var preview = loader.LoadPreview(TextureSize.Mini);
        loader.Dispose();
        world.Host.Frame();

        Assert.True(preview.IsCanceled && colored == null);
    }

    [Fact]
    public void A_begun_picture_is_decoded_beside_the_frames_and_leaves_nothing_behind_when_its_tile_leaves_meanwhile()
    {
        using var world = new OpenedArt();
        world.Close();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts, "sun_over_hills");
        world.Host.Network.Answer("art_sun_over_hills/", new Texture(4, 4).EncodeJpeg());
        Orl.Get<IDataModify>()!.SetProgress(collection.Items.First(), 0.25f);
        var colored = new Texture(2, 2);
        var decoder = new HalfDecoder(colored);
        Orl.Remove(typeof(IImageDecoder));
        Orl.AddInterface<IImageDecoder>(decoder);
        var loader = new ColoringArtPreviewLoader(collection.Items.First(), world.PreviewFile);

        var preview = loader.LoadPreview(TextureSize.Mini);
        world.Host.Until(() => decoder.Asked == 2 || preview.IsCompleted);
        loader.Dispose();
        world.Host.Frame();

        Assert.True(preview.IsCanceled && colored == null);
    }

    [Theory]
    [InlineData(TextureSize.Mini)]
    [InlineData(TextureSize.Normal)]
    public void A_tile_shows_the_small_picture_until_the_large_one_is_there(TextureSize firstSize)
    {
        using var world = new OpenedArt();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts);
        var largeComes = new TaskCompletionSource();
        world.Host.Network.Answer("art_a/", async request =>
        {
            if (!request.Address.Contains("mini")) await largeComes.Task;
            return new WebResponse { Result = WebResult.Success, Status = 200, Bytes = new Texture(4, 4).EncodeJpeg() };
        });
        var visuals = Assets.Need<Template>("Prefabs/Parts/ArtPreviewVisuals").Instantiate().Get<ArtPreviewAsyncTextureVisuals>()!;
        var picture = visuals.Node.Children.First(node => node.Name == "Loaded").Children.First().Get<RawImage>()!;

        visuals.Initialize(collection.Items.First(), receiver: null, loaderFactory: null);
        visuals.SetSize(firstSize);
        world.Host.Until(() => picture.Texture != null);
        var small = picture.Texture;
        visuals.SetSize(TextureSize.Normal);
        world.Host.Seconds(0.4);
        Assert.True(small != null && picture.Texture == small);
        largeComes.SetResult();
        world.Host.Until(() => small == null);
        Assert.True(picture.Texture != null);

        var large = picture.Texture;
        visuals.ClearState();
        world.Host.Frame();
        Assert.True(large == null);
        EngineObject.Destroy(visuals.Node);
    }

    [Fact]
    public void A_tile_whose_downloads_are_begun_anew_after_a_sleep_does_not_stay_empty()
    {
        using var world = new OpenedArt();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts);
        world.Host.Network.Answer("art_a/", new Texture(4, 4).EncodeJpeg());
        var visuals = Assets.Need<Template>("Prefabs/Parts/ArtPreviewVisuals").Instantiate().Get<ArtPreviewAsyncTextureVisuals>()!;
        var picture = visuals.Node.Children.First(node => node.Name == "Loaded").Children.First().Get<RawImage>()!;

        visuals.Initialize(collection.Items.First(), receiver: null, new InterruptedLoaders());
        visuals.SetSize(TextureSize.Normal);

        world.Host.Until(() => picture.Texture != null);
        EngineObject.Destroy(visuals.Node);
    }

    [Fact]
    public void A_small_picture_that_is_late_does_not_take_the_place_of_the_large_one()
    {
        using var world = new OpenedArt();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts);
        Texture small = new(2, 2), large = new(4, 4);
        var visuals = Assets.Need<Template>("Prefabs/Parts/ArtPreviewVisuals").Instantiate().Get<ArtPreviewAsyncTextureVisuals>()!;
        var picture = visuals.Node.Children.First(node => node.Name == "Loaded").Children.First().Get<RawImage>()!;

        visuals.Initialize(collection.Items.First(), receiver: null, new LateLoaders(small, large));
        visuals.SetSize(TextureSize.Normal);
        world.Host.Frame();

        Assert.True(picture.Texture == large && large != null && small == null);
        EngineObject.Destroy(visuals.Node);
    }

    [Fact]
    public void The_placeholder_follows_the_theme_that_the_player_chooses()
    {
        using var world = new OpenedArt();
        using var arts = new LegacyAccessCache();
        using var collection = CollectionOfOne(arts);
        var visuals = Assets.Need<Template>("Prefabs/Parts/ArtPreviewVisuals").Instantiate().Get<ArtPreviewAsyncTextureVisuals>()!;
        visuals.Initialize(collection.Items.First(), receiver: null, loaderFactory: null);
        var ground = visuals.Node.Children.First(node => node.Name == "Loading").GetAllInChildren<Image>().First();

        var light = ground.Color;
        Orl.Get<IThemesManager>()!.ForceMode(ColorMode.Dark);
        Assert.NotEqual(light, ground.Color);
        EngineObject.Destroy(visuals.Node);
    }

    private static PlayableContentCollection CollectionOfOne(LegacyAccessCache arts, string id = "a")
    {
        var info = new CollectionInfo("c", "01.01.2026", CollectionType.Normal, isPremiumOnly: false, eventLengthInDays: 0, Color.White);
        info.Arts.Add(new ArtInfo(id, 1, 1, Color.White, info, null, ArtLockedType.Unlocked), id);
        return new PlayableContentCollection(arts, info, default);
    }

    /// <summary>The usual ones, after two that are cancelled: the small picture and the large.</summary>
    private sealed class InterruptedLoaders : IArtPreviewLoaderFactory
    {
        private readonly IArtPreviewLoaderFactory usual = Orl.Get<IUseCaseProvider>()!.CreateInstance<IArtPreviewLoaderFactory>();
        private int made;

        public IArtPreviewLoader CreateLoader(IPlayableContentItem item) => ++made <= 2 ? new Interrupted() : usual.CreateLoader(item);
        public void SetQueue(IPrioritizedDownloadQueue queue) { }
        public void SetViewportPriority(int priority) { }
        public void Dispose() => usual.Dispose();

        private sealed class Interrupted : IArtPreviewLoader
        {
            public Task<ArtPreviewLoadResult> LoadPreview(TextureSize size) => Task.FromCanceled<ArtPreviewLoadResult>(new CancellationToken(canceled: true));
            public void Dispose() { }
        }
    }

    /// <summary>Has the large picture at once, and the small one when its loader is ended.</summary>
    private sealed class LateLoaders(Texture small, Texture large) : IArtPreviewLoaderFactory
    {
        public IArtPreviewLoader CreateLoader(IPlayableContentItem item) => new Late(small, large);
        public void SetQueue(IPrioritizedDownloadQueue queue) { }
        public void SetViewportPriority(int priority) { }
        public void Dispose() { }

        private sealed class Late(Texture small, Texture large) : IArtPreviewLoader
        {
            private readonly TaskCompletionSource<ArtPreviewLoadResult> ended = new();

            public Task<ArtPreviewLoadResult> LoadPreview(TextureSize size) => size == TextureSize.Mini ? ended.Task : Task.FromResult(Loaded(large));
            public void Dispose() => ended.TrySetResult(Loaded(small));
            private static ArtPreviewLoadResult Loaded(Texture texture) => new(true, new DefaultArtPreviewSetup(texture, new HSBCData()), "");
        }
    }

    /// <summary>Has the first picture at once and the second never.</summary>
    private sealed class HalfDecoder(Texture first) : IImageDecoder
    {
        public int Asked { get; private set; }

        public Task<Optional<Texture>> Decode(byte[] bytes, string extension, CancellationToken cancellationToken) => ++Asked == 1
            ? Task.FromResult(new Optional<Texture>(first))
            : Waits.WithCancellation(new TaskCompletionSource<Optional<Texture>>().Task, cancellationToken);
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
            public Task<Optional<Texture>> WaitForResult(CancellationToken cancellationToken) => Waits.WithCancellation(result, cancellationToken);
        }
    }
}
