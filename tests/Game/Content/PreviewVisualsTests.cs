using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Platform.Plugins;
using Orvane.Services;

namespace Orvane.Game.Tests.Content;

public class PreviewVisualsTests
{
    private const string Catalogue = """{ "categories": [ { "id": "c", "release_date": "05.02.2026", "type": "Normal", "loading_color": "EDBE90" } ] }""";

    [Fact]
    public void A_cover_is_asked_for_with_longer_and_longer_pauses_until_it_comes()
    {
        using var world = new ContentWorld();
        NativePlugins.Register();
        new Node("callbacks").Add<NativeCallbacksProvider>().Initialize();
        Orl.AddSpecificClass(new CommonHelper_Android());
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        world.Network.Hang("cat_c");
        var visuals = Assets.Need<Template>("Prefabs/Parts/CollectionPreviewVisuals").Instantiate().Get<CollectionPreviewAsyncTextureVisuals>()!;
        var (picture, offline) = (Part<RawImage>("Loaded/Picture"), Part<Group>("NoConnection"));

        visuals.Initialize(receiver: null);
        visuals.Refresh(LibraryWorld.Get<IUserState>().PlayableContent.MainContent.Collections.First());
        world.Host.Until(() => Requests() == 1);
        world.Network.Answer("cat_c", "", 404);
        // Whoever watches over the downloads gives up the one that hangs.
        var slots = (IDownloadThrottleInspector)LibraryWorld.Get<IDownloadThrottle>();
        foreach (var slot in slots.GetSlotSnapshots()) slots.CancelSlot(slot.SlotId);
        for (var frame = 0; frame < 80 * 60; frame++)
        {
            // The look on the device takes real time.
            while (Jobs.UnderWay > 0) Thread.Sleep(0);
            world.Host.Frame();
        }

        // After the first, each is sent twice.
        Assert.Equal(7, Requests());
        Assert.True(offline.Node.IsActive && offline.Alpha == 1 && picture.Texture == null);

        world.Network.Answer("cat_c", new Texture(6, 4).EncodeJpeg());
        world.Host.Until(() => picture.Texture != null);
        world.Host.Seconds(0.3);
        Assert.Equal((1, 0, false), (Part<Group>("Loaded").Alpha, Part<Group>("Loading").Alpha, offline.Node.IsActive));

        var texture = picture.Texture;
        visuals.UnloadAndClear();
        world.Host.Seconds(0.1);
        Assert.True(texture == null && picture.Texture == null);

        int Requests() => world.Network.Requests.Count(request => request.Address.Contains("cat_c"));
        T Part<T>(string path) where T : class => path.Split('/').Aggregate(visuals.Node, (node, name) => node.Children.First(child => child.Name == name)).Get<T>()!;
    }
}
