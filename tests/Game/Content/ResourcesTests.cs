using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Game.Tests.Content;

public class ResourcesTests
{
    private static readonly byte[] Jpeg = new Texture(16, 8).EncodeJpeg();

    [Fact]
    public void A_picture_is_downloaded_once_for_all_who_show_it_and_freed_with_the_last()
    {
        using var world = new ContentWorld();
        var failures = 2;
        world.Network.Answer("GET", _ => Task.FromResult(failures-- > 0
            ? WebResponse.Failed(WebResult.ConnectionError, "")
            : new WebResponse { Result = WebResult.Success, Status = 200, Bytes = Jpeg }));
        var (first, second, third) = (Handler("art_1/x.png"), Handler("art_1/x.png"), Handler("art_1/x.png"));
        var states = new List<ResourceProvisionTaskState>();

        var one = first.GetResourceAsync(TaskPriority.Normal);
        one.StateHandler.OnStateChanged.Add(states.Add);
        var two = second.GetResourceAsync(TaskPriority.Low);
        Assert.Same(one.StateHandler, two.StateHandler);
        second.Release();
        var texture = world.Host.Run(one.Promise);
        Assert.Equal((16, "name"), (texture!.Width, texture.Name));
        Assert.False(two.Promise.IsCompleted);
        Assert.Equal("Downloading WaitingForDownloading Downloading WaitingForDownloading Downloading WaitingForLoading Loading Finished", string.Join(' ', states));

        Assert.DoesNotContain(OVL.GetCopyCache(), entry => entry.Message.Contains("not on Main thread"));

        Assert.Same(texture, third.GetResourceAsync(TaskPriority.Low).Promise.Result);
        first.Release();
        first.Release();
        world.Host.Frame();
        Assert.True(texture != null);
        third.Release();
        world.Host.Frame();
        Assert.True(texture == null);
        Assert.Equal(3, world.Network.Requests.Count(request => request.Method == "GET"));

        world.Host.Run(Handler("art_1/x.png").GetResourceAsync(TaskPriority.Normal).Promise);
        Assert.Equal(3, world.Network.Requests.Count(request => request.Method == "GET"));
    }

    [Fact]
    public void Three_files_at_a_time_download_in_the_order_of_their_priority()
    {
        using var world = new ContentWorld();
        world.Network.Hang("GET");
        var handlers = new[] { TaskPriority.Low, TaskPriority.High, TaskPriority.Normal, TaskPriority.High, TaskPriority.Low }
            .Select((priority, place) => (Handler: Handler($"{place}"), Priority: priority)).ToList();
        foreach (var (handler, priority) in handlers) handler.GetResourceAsync(priority);
        world.Host.Frames(10);
        Assert.Equal(["1", "3", "2"], world.Network.Requests.Where(request => request.Method == "GET").Select(request => request.Address[^1..]));

        handlers[4].Handler.ChangePriority(TaskPriority.High);
        handlers[1].Handler.Release();
        world.Network.Answer("GET", Jpeg);
        world.Host.Seconds(20);
        Assert.Equal("4", world.Network.Requests.Where(request => request.Method == "GET").ElementAt(3).Address[^1..]);
        Assert.DoesNotContain(world.Network.Requests.Skip(4), request => request.Address.EndsWith("/1"));
    }

    [Fact]
    public void What_came_broken_is_downloaded_anew_and_those_who_had_it_take_nothing_from_the_others()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET", "no picture at all");
        var failed = Handler("art_1/x.png");
        var state = failed.GetResourceAsync(TaskPriority.High).StateHandler;
        world.Host.Until(() => state.IsEnded);
        Assert.Equal(ResourceProvisionTaskState.LoadFailed, state.State);

        world.Network.Answer("GET", Jpeg);
        var texture = world.Host.Run(Handler("art_1/x.png").GetResourceAsync(TaskPriority.High).Promise);
        failed.Release();
        world.Host.Frame();
        Assert.True(texture != null);
    }

    [Fact]
    public void An_outdated_picture_is_shown_when_the_new_one_does_not_come()
    {
        using var world = new ContentWorld("""
            { "PreviewTextureConfig": [{ "name": "default", "weight": 100, "visibility": 100 }], "ContentExpirationDate": { "expiration_date": "01/01/2026 00:00" } }
            """);
        var (handler, file) = (Handler("art_1/x.png"), ContentWorld.FileOf("art_1/x.png"));
        Files.Write(file, Jpeg);
        File.SetLastWriteTime(file, new DateTime(2025, 12, 31));
        world.Network.Answer("GET", _ => Task.FromResult(WebResponse.Failed(WebResult.ConnectionError, "")));
        Assert.Equal(16, world.Host.Run(handler.GetResourceAsync(TaskPriority.Normal).Promise)!.Width);
        handler.Release();
        world.Host.Frame();

        world.Network.Answer("GET", new Texture(32, 8).EncodeJpeg());
        Assert.Equal(32, world.Host.Run(Handler("art_1/x.png").GetResourceAsync(TaskPriority.Normal).Promise)!.Width);
    }

    [Fact]
    public void A_retry_asks_for_the_other_file()
    {
        using var world = new ContentWorld();
        world.Network.Answer("art_1/other.png", Jpeg);
        var download = new ResourceDownloadingInfo("art_1/x.png", ContentWorld.Bucket, "art_1/other.png");
        var definition = new ResourceDefinitionFactory().Create("art_1/x.png", ResourceType.Texture, download);
        var handler = new TextureResourceHandler(LibraryWorld.Get<IContentResourcesProvider>(), definition, "name");

        Assert.Equal(16, world.Host.Run(handler.GetResourceAsync(TaskPriority.Normal).Promise)!.Width);
    }

    [Theory]
    [InlineData("art_1/x.png", true, true)]
    [InlineData("../x.png", true, false)]
    [InlineData("/etc/x.png", true, false)]
    [InlineData("/progress/x.png", false, true)]
    public void What_is_downloaded_stays_in_its_folder(string path, bool isDownloaded, bool isAllowed)
    {
        using var world = new ContentWorld();
        var create = () => new ResourceDefinitionFactory().Create(path, ResourceType.Texture, isDownloaded ? new ResourceDownloadingInfo(path, ContentWorld.Bucket) : null);
        if (isAllowed) Assert.EndsWith(path, create().AbsolutePath);
        else Assert.Throws<ArgumentException>(create);
    }

    [Fact]
    public void The_next_start_reports_what_became_of_the_downloads()
    {
        using var world = new ContentWorld();
        var reporter = new DownloadResultReporter();
        foreach (var id in new[] { "a", "a", "a", "b" }) reporter.AddRequest(id);
        reporter.AddFailed("a", "Resource downloading fail");
        reporter.AddSuccess("a", 1500);
        for (var place = 0; place < 12; place++) reporter.AddFailed($"lost{place}", "Resource downloading fail");

        var report = new DownloadResultLogMaker().Make(2, new() { ["a"] = 3 }, new() { ["a"] = 1 }, new() { ["a"] = "x", ["lost"] = "Resource downloading fail" });
        Assert.Equal(
            """{"requests":2,"success":1,"total_size":1,"success_with_retry":1,"failed":{"total":1,"well_described_fails":[{"id":"lost","reason":"Resource downloading fail"}],"Resource downloading fail":1}}""",
            report.ToString());
        Assert.True(reporter.IsAnythingToSend());
        Assert.False(new DownloadResultReporter().IsAnythingToSend());
    }

    private static TextureResourceHandler Handler(string path) => new(
        LibraryWorld.Get<IContentResourcesProvider>(),
        new ResourceDefinitionFactory().Create(path, ResourceType.Texture, new ResourceDownloadingInfo(path, ContentWorld.Bucket)), "name");

    [Fact]
    public void A_picture_on_the_device_can_be_loaded_at_once_or_beside_the_frames()
    {
        using var world = new ContentWorld();
        var file = Path.Combine(PersistentData.Folder, "x.jpg");
        Assert.False(Load(new SyncTextureLoader(), file)!.Success);

        Files.Write(file, Jpeg);
        Assert.Equal(16, ((Texture)Load(new SyncTextureLoader(), file)!.loadedObject!).Width);
        ResourceLoadingResult? later = null;
        new AsyncTextureLoader().LoadTextureAsync(file, result => later = result);
        Assert.Null(later);
        world.Host.Until(() => later is not null);
        Assert.Equal(16, ((Texture)later!.loadedObject!).Width);

        static ResourceLoadingResult? Load(ITextureLoader loader, string file)
        {
            ResourceLoadingResult? result = null;
            loader.LoadTextureAsync(file, loaded => result = loaded);
            return result;
        }
    }
}
