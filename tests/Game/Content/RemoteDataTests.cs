using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Game.Tests.Content;

public class RemoteDataTests
{
    private const string Catalogue = """
        { "categories": [ { "id": "c", "release_date": "05.02.2026", "type": "Normal", "arts": [
            { "id": "a1", "zip_file_version": "4", "spots_count": 9 }, { "id": "a2", "zip_file_version": 1 } ] } ] }
        """;

    [Fact]
    public void Whoever_asks_for_a_file_hears_of_every_attempt_until_it_is_there()
    {
        using var world = new ContentWorld();
        var answers = new Queue<int>([404, 503, 200]);
        world.Network.Answer("zipFile", _ =>
        {
            // As where two systems share a machine, and its clock is put right once there is a network.
            world.Host.UtcNow -= TimeSpan.FromHours(1);
            return Task.FromResult(answers.Dequeue() is var status && status == 200
                ? new WebResponse { Result = WebResult.Success, Status = 200, Bytes = [1, 2] }
                : new WebResponse { Result = WebResult.ProtocolError, Status = status });
        });
        using var file = new RemoteDataBytes("art_1\\zipFile.bytes");

        var (first, second, left) = (new List<bool>(), new List<bool>(), new List<bool>());
        var leaving = new SafeCallback<Action<bool>>(left.Add);
        var request = file.DownloadRemoteData(new(first.Add), retryWhenFailed: true, solidTimeout: false);
        Assert.Same(request, file.DownloadRemoteData(leaving, retryWhenFailed: true, solidTimeout: false));
        leaving.MarkAsInactive();
        file.DownloadRemoteData(new(second.Add), retryWhenFailed: true, solidTimeout: false);
        world.Host.Until(() => second.Contains(true));

        Assert.Equal([false, false, true], first);
        Assert.Equal(first, second);
        Assert.Empty(left);
        Assert.Equal((1, null), ((int)request.GetProgress(), file.GetRequestInfo()));
        Assert.Contains(ContentWorld.Bucket + "art_1/zipFile.bytes", world.Network.Requests.Select(static sent => sent.Address));
        Assert.Equal([1, 2], file.GetData());
    }

    [Theory]
    [InlineData("an empty answer")]
    [InlineData("a disk that takes nothing")]
    [InlineData("the fifth refusal")]
    public void A_download_that_came_to_nothing_can_be_asked_for_again(string trouble)
    {
        using var world = new ContentWorld();
        var blocked = ContentWorld.FileOf("art_1");
        Directory.CreateDirectory(Path.GetDirectoryName(blocked)!);
        world.Network.Answer("GET", "package", trouble == "the fifth refusal" ? 404 : 200);
        if (trouble == "an empty answer") world.Network.Answer("GET", "");
        else if (trouble == "a disk that takes nothing") File.WriteAllText(blocked, "a file where the folder should be");

        using var file = new RemoteDataBytes("art_1/zipFile.bytes");
        var heard = new List<bool>();
        file.DownloadRemoteData(new(heard.Add), retryWhenFailed: true, solidTimeout: false);
        world.Host.Until(() => heard.Count > 0 && file.GetRequestInfo() is null);
        Assert.All(heard, Assert.False);
        Assert.Equal(trouble == "the fifth refusal" ? 5 : 1, heard.Count);

        File.Delete(blocked);
        world.Network.Answer("GET", "package");
        file.DownloadRemoteData(new(heard.Add), retryWhenFailed: false, solidTimeout: false);
        world.Host.Until(() => heard[^1]);
    }

    [Theory]
    [InlineData(20, false)]
    // The daily pictures of this month may be missing in it.
    [InlineData(40, true)]
    public void A_start_waits_for_a_slow_catalogue_where_the_last_one_is_too_old(int days, bool waits)
    {
        using var world = new ContentWorld();
        using var file = new RemoteDataText("catalogue.json");
        Files.Write(file.GetEntireRemotePath(), "{}");
        File.SetLastWriteTimeUtc(file.GetEntireRemotePath(), DateTime.UtcNow - TimeSpan.FromDays(days));

        var download = new TaskCompletionSource().Task;
        Assert.Equal(waits, file.WaitAtStart(download) == download);
    }

    [Fact]
    public void Files_that_nobody_wants_any_more_make_room_for_others()
    {
        using var world = new ContentWorld();
        world.Network.Hang("unwanted");
        world.Network.Answer("wanted.bytes", "package");
        var unwanted = Enumerable.Range(0, 20).Select(place => new RemoteDataBytes($"unwanted{place}")).ToList();
        foreach (var file in unwanted) file.DownloadRemoteData(new(_ => { }), retryWhenFailed: true, solidTimeout: false);
        world.Host.Frames(25);
        foreach (var file in unwanted) file.Dispose();

        using var wanted = new RemoteDataBytes("wanted.bytes");
        wanted.DownloadRemoteData(new(_ => { }), retryWhenFailed: true, solidTimeout: false);
        world.Host.Until(wanted.IsReady);
    }

    [Fact]
    public void A_picture_that_cannot_be_decoded_is_deleted()
    {
        using var world = new ContentWorld();
        Orl.AddInterface<ICrashReporterLogger>(new SilentCrashReporter());
        foreach (var (bytes, isPicture) in new[] { (new Texture(8, 8).EncodePng(), false), ([7, 7], false), (new Texture(9, 8).EncodePng(), true) })
        {
            using var picture = new RemoteDataTexture("art_1/previews/x.png");
            Files.Write(picture.GetEntireRemotePath(), bytes);
            Assert.Equal(isPicture, picture.GetData() is not null);
            Assert.Equal(isPicture, picture.IsReady());
        }
    }

    [Theory]
    // The art, the version on the device (0: none), whether the player has begun it, and what the network answers.
    [InlineData("a1", 0, false, 200, true)]
    [InlineData("a1", 4, false, 200, false)]
    [InlineData("a1", 3, false, 200, true)]
    [InlineData("a1", 3, false, 0, false)]
    [InlineData("a1", 3, true, 200, false)]
    [InlineData("a2", 3, false, 200, false)]
    public void An_art_opens_with_the_package_that_fits_it(string artId, int versionOnDevice, bool isStarted, int answer, bool isDownloaded)
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.Network.Answer($"GET {ContentWorld.Bucket}art_{artId}/zipFile.bytes", "new package", answer);
        world.LoadCatalogue();
        var item = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find(artId)!;
        if (isStarted) LibraryWorld.Get<Orvane.BusinessLogic.ICoreTransactionsManager>().ChangePlayableItemCompletion(item, 0.4f);
        if (versionOnDevice > 0) Files.Write(ContentWorld.FileOf($"art_{artId}/zipFile.bytes"), "old package");
        LibraryWorld.Get<IZipFileVersionInfo>().StoreVersion(artId, versionOnDevice);
        var preview = ContentWorld.FileOf($"art_{artId}/previews/colored_1080.jpg");
        Files.Write(preview, "old");
        File.SetLastWriteTimeUtc(preview, DateTime.UtcNow.AddDays(-1));

        using var downloader = LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IPlayableContentGameplayFileDownloader>();
        world.Host.Run(downloader.DownloadFileIfNeeded(item, progress: null));

        Assert.Equal(isDownloaded ? "new package" : "old package", File.ReadAllText(LibraryWorld.Get<IRemoteDataAccess>().GetArtRemoteData(artId).GetArtFullPath()));
        if (isDownloaded) Assert.Equal(4, LibraryWorld.Get<IZipFileVersionInfo>().ReadVersion("a1"));
        Assert.Equal(isDownloaded, !File.Exists(preview));
    }

    [Fact]
    public void Finished_arts_give_back_their_place_unless_their_collection_stays_on_the_device()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        using (var remover = new PlayableItemGameplayDataRemoverRemover())
            remover.ClearArtsDataFromCollection(LibraryWorld.Get<IUserState>().PlayableContent.MainContent.Collections.First()); // of which nothing is there yet
        foreach (var item in LibraryWorld.Get<IUserState>().PlayableContent.AllItems.ToList())
        {
            Files.Write(ContentWorld.FileOf($"art_{item.Id}/zipFile.bytes"), "package");
            LibraryWorld.Get<Orvane.BusinessLogic.ICoreTransactionsManager>().ChangePlayableItemCompletion(item, item.Id == "a1" ? 1 : 0.5f);
        }

        LibraryWorld.Get<IZipFileVersionInfo>().StoreVersion("a1", 4);
        var own = $"{Guid.NewGuid():N}.part";
        string[] halfWritten = [ContentWorld.FileOf($"art_a1/zipFile.bytes.{own}"), Path.Combine(PersistentData.OfDevice, "Content", "events", $"picture.png.{own}")];
        var linked = Directory.CreateDirectory(PersistentData.OfDevice + "-linked").FullName;
        Directory.CreateSymbolicLink(Path.Combine(PersistentData.OfDevice, "link"), linked);
        string[] foreign = [Path.Combine(PersistentData.OfDevice, "film.mkv.part"), Path.Combine(linked, $"file.{own}")];
        foreach (var file in halfWritten.Concat(foreign))
        {
            Files.Write(file, "pack");
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-1));
        }

        var offline = LibraryWorld.Get<IOfflineContentModeHelper>();
        offline.SetCollectionAvailableInOfflineMode("c", true);
        using var cleaner = new RemoteFilesCleaner();
        world.Host.Run(cleaner.Run());
        Assert.DoesNotContain(halfWritten, File.Exists);
        Assert.All(foreign, file => Assert.True(File.Exists(file)));
        Files.DeleteFolder(linked);
        Assert.Equal(2, Directory.GetFiles(ContentWorld.FileOf(""), "zipFile.bytes", SearchOption.AllDirectories).Length);

        offline.SetCollectionAvailableInOfflineMode("c", false);
        world.Host.Run(cleaner.Run());
        Assert.Equal([ContentWorld.FileOf("art_a2/zipFile.bytes")], Directory.GetFiles(ContentWorld.FileOf(""), "zipFile.bytes", SearchOption.AllDirectories));
    }

    [Fact]
    public void The_menu_after_a_finished_art_has_its_preview_also_without_a_connection()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        var art = LibraryWorld.Get<IRemoteDataAccess>().GetArtRemoteData("a1");
        var preview = art.GetPreview().Normal.GetEntireRemotePath();
        foreach (var file in (string[])[preview, art.ZipFile.GetEntireRemotePath()]) Files.Write(file, "file");
        LibraryWorld.Get<IZipFileVersionInfo>().StoreVersion("a1", 4);
        LibraryWorld.Get<Orvane.BusinessLogic.ICoreTransactionsManager>().ChangePlayableItemCompletion(LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find("a1")!, 1);

        using var remover = new PlayableItemGameplayDataRemoverRemover();
        remover.TryClearFinishedArtData();
        Assert.Equal((true, false), (File.Exists(preview), art.ZipFile.IsReady()));
    }

    [Fact]
    public void A_finished_art_that_was_drawn_anew_shows_what_the_player_has_done()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        var package = ContentWorld.FileOf("art_a1/zipFile.bytes");
        Files.Write(package, "package");
        LibraryWorld.Get<IZipFileVersionInfo>().StoreVersion("a1", 3);
        LibraryWorld.Get<Orvane.BusinessLogic.ICoreTransactionsManager>().ChangePlayableItemCompletion(LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find("a1")!, 1);

        // At each start, with each menu, and when the player frees space.
        using var cleaner = new RemoteFilesCleaner();
        world.Host.Run(cleaner.Run());
        Assert.True(File.Exists(package));
        using var remover = new PlayableItemGameplayDataRemoverRemover();
        remover.TryClearFinishedArtData();
        Assert.True(File.Exists(package));
        remover.ClearArtsDataFromCollection(LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find("a1")!.Collection);
        Assert.True(File.Exists(package));
    }

    [Fact]
    public void An_art_that_was_drawn_anew_stays_as_somebody_else_has_begun_it()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.Network.Answer($"GET {ContentWorld.Bucket}art_a1/zipFile.bytes", "new package");
        world.LoadCatalogue();
        var package = ContentWorld.FileOf("art_a1/zipFile.bytes");
        Files.Write(package, "old package");
        File.SetLastWriteTimeUtc(package, DateTime.UtcNow.AddDays(-1));
        Files.Write(Path.Combine(PersistentData.Folder, "Players", "somebody", "art_a1", "progress.dat"), "[1]");

        using var cleaner = new RemoteFilesCleaner();
        world.Host.Run(cleaner.Run());
        using var downloader = LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IPlayableContentGameplayFileDownloader>();
        var art = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find("a1")!;
        world.Host.Run(downloader.DownloadFileIfNeeded(art, progress: null));
        using (var remover = new PlayableItemGameplayDataRemoverRemover()) remover.ClearArtsDataFromCollection(art.Collection);
        Assert.Equal("old package", File.ReadAllText(package));

        // Whoever has finished it needs none: nothing tells of the old drawing then.
        var preview = ContentWorld.FileOf("art_a1/lines.png");
        File.Move(package, preview);
        world.Host.Run(cleaner.Run());
        Assert.False(File.Exists(preview));
    }

    [Fact]
    public void A_cover_from_before_the_release_is_fetched_anew()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        var (early, late) = (ContentWorld.FileOf("cat_c/previews/gallery_preview_720.jpg"), ContentWorld.FileOf("cat_c/previews/gallery_preview_1080.jpg"));
        foreach (var (cover, day) in new[] { (early, 4), (late, 7) })
        {
            Files.Write(cover, "cover");
            File.SetLastWriteTimeUtc(cover, new DateTime(2026, 2, day, 12, 0, 0, DateTimeKind.Utc));
        }

        using var cleaner = new RemoteFilesCleaner();
        world.Host.Run(cleaner.Run());
        Assert.Equal((false, true), (File.Exists(early), File.Exists(late)));
    }

    [Theory]
    // The art, whether the player has begun it, and whether its old preview goes. The catalogue has a1 in version 4.
    [InlineData("a1", false, true)]
    [InlineData("a1", true, false)]
    [InlineData("a2", false, false)]
    public void An_art_that_was_drawn_anew_gets_a_new_preview_unless_it_is_begun(string artId, bool isStarted, bool isFetched)
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        if (isStarted) LibraryWorld.Get<Orvane.BusinessLogic.ICoreTransactionsManager>().ChangePlayableItemCompletion(LibraryWorld.Get<IUserState>().PlayableContent.AllItems.Find(artId)!, 0.4f);
        var preview = ContentWorld.FileOf($"art_{artId}/previews/colored_1080.jpg");
        Files.Write(preview, "old");
        File.SetLastWriteTimeUtc(preview, DateTime.UtcNow.AddDays(-1));

        using var cleaner = new RemoteFilesCleaner();
        world.Host.Run(cleaner.Run());
        Assert.Equal(isFetched, !File.Exists(preview));

        // Once is enough.
        Files.Write(preview, "new");
        File.SetLastWriteTimeUtc(preview, DateTime.UtcNow.AddHours(-2));
        world.Host.Run(cleaner.Run());
        Assert.True(File.Exists(preview));
    }

    [Fact]
    public void A_collection_that_is_kept_on_the_device_goes_on_loading_when_its_menu_opens_again()
    {
        using var world = new ContentWorld();
        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", Catalogue);
        world.LoadCatalogue();
        world.Network.Answer("zipFile", "package");
        world.Network.Answer("art_a2/zipFile", "", 404);
        Files.Write(ContentWorld.FileOf("art_a1/zipFile.bytes"), "package");
        var collection = LibraryWorld.Get<IUserState>().PlayableContent.MainContent.Collections.First();
        var news = new List<string>();
        LibraryWorld.Get<IOfflineContentModeHelper>().OnArtOfflineModeStateChanged +=
            new EventsHandler().Create<string, OfflineModeArtStatus>((art, status) => news.Add($"{art} {status}"));

        var action = new Node("menu").Add<CollectionPreloader>();
        action.Initialize(collection);
        Assert.True(action.IsButtonActive());
        Assert.Empty(news);
        action.OnButtonAction();
        world.Host.Seconds(20);
        Assert.Equal(["a1 DownloadCompleted", "a2 DownloadStarted", .. Enumerable.Repeat("a2 DownloadFailed", 5)], news);

        world.Network.Answer("zipFile", "package");
        action.Initialize(collection);
        world.Host.Until(() => news[^1] == "a2 DownloadCompleted");
        Assert.False(action.IsButtonActive());
    }

    private sealed class SilentCrashReporter : ICrashReporterLogger
    {
        public void LogException(string message) { }
        public void LogException(Exception exception) { }
        public void SetUserId() { }
    }

    [Theory]
    [InlineData(",7,seven,2,1,", "7,seven,2,True")]
    [InlineData("7,seven,2,0,more", "7,seven,2,False")]
    [InlineData("7,../seven,2,0", null)]
    [InlineData("7,seven,two,0", null)]
    [InlineData("7,seven", null)]
    public void The_oldest_arts_are_read_from_lines(string line, string? art) => Assert.Equal(art, RemoteArtInfo.Parse(line)?.ToString());

    [Fact]
    public void The_oldest_arts_have_enciphered_pictures()
    {
        using var host = new HeadlessHost();
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        Files.Write(Path.Combine(PersistentData.MadeAssets, "DBs", "PackageCipherKey.json"), """{"type": "PackageCipherKey", "key": "0123456789abcdef0123456789abcdef"}""");
        var art = RemoteArtInfo.Parse("7,seven,2,1")!;
        Assert.Null(art.Sprite);

        var file = Path.Combine(PersistentData.Folder, "RA_seven.dat");
        Files.Write(file, new SimpleAes().Encrypt([1, 2, 3])!);
        Assert.Null(art.Sprite);
        Files.Write(file, new SimpleAes().Encrypt(new Texture(16, 8).EncodePng())!);
        Assert.Equal((new Rect(0, 0, 16, 8), 16), (art.Sprite!.Area, art.Sprite.PixelsPerUnit));
    }
}
