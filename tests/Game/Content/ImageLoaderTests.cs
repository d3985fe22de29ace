using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Game.Tests.Content;

public class ImageLoaderTests
{
    private const string Key = "art_1/previews/colored_1080";
    private static readonly byte[] Png = new Texture(3, 2).EncodePng();
    private static readonly byte[] Junk = "<html>Sign in first</html>"u8.ToArray();

    [Theory]
    // What lies on the device and on the server, then what was asked for and what lies on the device afterwards.
    [InlineData("png", "", false, "", "png")]
    [InlineData("", "png", false, "png", "png")]
    [InlineData("json", "png", false, "png", "json png")]
    [InlineData("png!", "png", false, "png", "png")]
    [InlineData("png!", "", false, "png png", "", false)]
    [InlineData("", "png!", false, "png", "png!", false)]
    [InlineData("ktx2", "png", false, "png", "png")]
    [InlineData("png", "ktx2", true, "", "png")]
    [InlineData("", "png", true, "ktx2 ktx2 png", "png")]
    public void A_picture_comes_from_the_device_or_the_server_and_a_broken_one_is_fetched_again(
        string onDevice, string onServer, bool useKtx2, string requests, string after, bool isLoaded = true)
    {
        using var world = new ContentWorld($$"""{ "ContentImageLoader": { "useKtx2": {{(useKtx2 ? "true" : "false")}} } }""");
        foreach (var extension in onDevice.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Files.Write(ContentWorld.FileOf($"{Key}.{extension.TrimEnd('!')}"), extension.EndsWith('!') ? Junk : Png);
        world.Network.Answer("GET", "", 404);
        if (onServer.Length > 0) world.Network.Answer($"GET https://bucket/V1/{Key}.{onServer.TrimEnd('!')}", onServer.EndsWith('!') ? Junk : Png);

        var loader = LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IContentImageLoader>();
        var load = loader.Load(ImageLoadRequest.FromParts("https://bucket/V1///", Key.Replace('/', '\\'), "png"), 0, default);
        while (!load.IsCompleted) world.Host.Run(Task.WhenAny(load, Waits.Seconds(1)));

        Assert.Equal(isLoaded, load.Result.TryGetValue(out var texture) && texture.Width == 3);
        Assert.Equal(requests, string.Join(' ', world.Network.Requests.Where(request => request.Method == "GET").Select(request => request.Address.Split('.')[^1])));
        world.Host.Until(() => Jobs.UnderWay == 0 && FilesLeft() == after, $"'{after}'");
    }

    [Fact]
    public void Four_pictures_are_downloaded_at_once_by_priority_and_none_without_a_connection()
    {
        using var world = new ContentWorld();
        var throttle = LibraryWorld.Get<IDownloadThrottle>();
        var held = Enumerable.Range(0, 4).Select(_ => throttle.AcquireAsync(9, default).Result).ToList();
        using var leaving = new CancellationTokenSource();
        var waiting = new[] { 3, 1, 3, 0 }.Select((priority, place) => throttle.AcquireAsync(priority, place == 3 ? leaving.Token : default)).ToList();
        leaving.Cancel();

        held[2].Dispose();
        held[2].Dispose();
        Assert.Equal([false, true, false, true], waiting.Select(task => task.IsCompleted));
        Assert.True(waiting[3].IsCanceled);

        world.Network.Answer("HEAD", "", 500);
        Check(InternetQualityOf(world));
        held[0].Dispose();
        Assert.False(waiting[0].IsCompleted);

        world.Network.Answer("HEAD", "");
        Check(InternetQualityOf(world));
        Assert.Equal([true, true, false], waiting.Take(3).Select(task => task.IsCompleted));

        static void Check(Task checking) => Assert.True(checking.IsCompleted);
    }

    [Fact]
    public void The_nearest_pictures_come_first_and_those_that_hang_make_room_for_the_others()
    {
        using var world = new ContentWorld();
        var (running, most) = (0, 0);
        world.Network.Answer("GET", async _ =>
        {
            most = Math.Max(most, ++running);
            await Waits.Seconds(0.2f);
            running--;
            return new WebResponse { Result = WebResult.Success, Status = 200, Bytes = Png };
        });
        world.Network.Hang("hanging");
        using var queue = LibraryWorld.Get<IPrioritizedDownloadQueueFactory>().Create();

        queue.Suspend();
        var previews = Enumerable.Range(0, 200).Reverse().Select(place => Enqueue($"art{place}", place / 2, place % 2 == 0 ? DownloadPhase.Colored : DownloadPhase.Lines)).ToList();
        world.Host.Frames(30);
        Assert.DoesNotContain(world.Network.Requests, request => request.Method == "GET");
        queue.Resume();
        var loaded = Task.WhenAll(previews.Select(preview => preview.WaitForResult(default)));
        while (!loaded.IsCompleted)
        {
            // The look on the device takes real time.
            while (Jobs.UnderWay > 0) Thread.Sleep(0);
            world.Host.Frame();
        }

        Assert.All(loaded.Result, preview => Assert.True(preview.HasValue));
        var order = world.Network.Requests.Where(request => request.Method == "GET").Select(request => request.Address.Split('/', '.')[^2]).ToList();
        // Those of four slots may change places.
        Assert.All(order.Index(), sent => Assert.InRange(int.Parse(sent.Item[3..]), sent.Index - 3, sent.Index + 3));
        Assert.Equal(4, most);

        var hanging = Enumerable.Range(0, 4).Select(place => Enqueue($"hanging{place}", 0)).ToList();
        var last = Enqueue("last", 5);
        world.Host.Until(() => world.Network.Requests.Count(request => request.Address.Contains("hanging")) == 4);
        world.Host.Seconds(50);
        Assert.False(last.WaitForResult(default).IsCompleted);
        world.Host.Seconds(20);
        Assert.True(world.Host.Run(last.WaitForResult(default)).HasValue);
        Assert.All(hanging, request => Assert.True(request.IsCancelled));

        IPrioritizedDownloadRequest Enqueue(string name, int priority, DownloadPhase phase = DownloadPhase.Colored) =>
            queue.Enqueue(ImageLoadRequest.FromParts("https://bucket/V1", name, "png"), name, priority, phase, default);
    }

    private static Task InternetQualityOf(ContentWorld world)
    {
        var ended = new TaskCompletionSource();
        world.Checker.TryCheckConnectionAndReport(_ => ended.SetResult());
        return ended.Task;
    }

    private static string FilesLeft()
    {
        var folder = new DirectoryInfo(ContentWorld.FileOf("art_1/previews"));
        return !folder.Exists ? "" : string.Join(' ', folder.GetFiles().Where(file => file.Extension != ".part")
            .Select(file => file.Extension[1..] + (File.ReadAllBytes(file.FullName).SequenceEqual(Junk) ? "!" : "")).Order());
    }
}
