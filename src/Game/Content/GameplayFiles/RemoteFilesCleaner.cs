using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Makes room after each start.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public class RemoteFilesCleaner : OrvaneUseCase, IAutoRunUseCase
{
    private static readonly TimeSpan LongestWrite = TimeSpan.FromHours(1);

    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IZipFileVersionInfo _zipFileVersionInfo = null!;
    [AutoDispose] private readonly ArtZipFiles artZipFiles = new();

    public async Task Run()
    {
        var (all, downloads) = (PersistentData.OfDevice, RemoteDataPaths.RemoteStoragePath);
        await Async.WaitFor(Jobs.Run(() => RemoveHalfWritten(all)));
        var released = _userState.PlayableContent.MainContent.Collections.Where(collection => !collection.IsComingSoon())
            .Select(collection => (Path.Combine(downloads, FilesInfo.GetCollectionFolderName(collection.Id)), collection.ReleaseDate)).ToList();
        await Async.WaitFor(Jobs.Run(() => released.ForEach(RemoveEarlyCovers)));
        await RemoveFormerDrawings();
        await artZipFiles.CleanAsync();
    }

    /// <summary>What came within the last hour may belong to the new version, and stays.</summary>
    public static void RemoveFormerDrawing(string folder) => Remove(folder, DateTime.UtcNow - LongestWrite);

    /// <summary>
    /// An art of a new version may look different, and its old previews would show what is not opened any more. One that
    /// somebody has begun stays as it is.
    /// </summary>
    private async Task RemoveFormerDrawings()
    {
        var arts = _userState.PlayableContent.AllItems.Where(_zipFileVersionInfo.IsToBeReplaced)
            .Select(art => (art.Id, Version: art.Version(), Folder: Path.Combine(RemoteDataPaths.RemoteStoragePath, FilesInfo.GetArtFolderName(art.Id)))).ToList();
        await Async.WaitFor(Jobs.Run(() => arts.RemoveAll(art => !RemoveOld(art.Folder))));
        _zipFileVersionInfo.StoreVersions(arts.Select(static art => (art.Id, art.Version)));

        // The next start knows of what stays.
        static bool RemoveOld(string folder)
        {
            RemoveFormerDrawing(folder);
            return !Directory.Exists(folder) || !Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any();
        }
    }

    /// <summary>What runs that were killed have begun to write, in what the games share as well. Nobody ever reads it.</summary>
    private static void RemoveHalfWritten(string folder) => Remove(folder, DateTime.UtcNow - LongestWrite, Files.IsHalfWritten);

    /// <summary>Until its release, a collection has a cover that says so.</summary>
    private static void RemoveEarlyCovers((string Folder, DateTime Release) collection) =>
        // Where the covers are made, that day may begin later.
        Remove(collection.Folder, collection.Release.AddDays(1));

    private static void Remove(string folder, DateTime before, Func<string, bool>? isMeant = null)
    {
        if (!Directory.Exists(folder)) return;

        foreach (var file in Directory.EnumerateFiles(folder, "*", Files.AllButLinks).Where(isMeant ?? (static _ => true)))
        {
            try
            {
                if (File.GetLastWriteTimeUtc(file) < before) File.Delete(file);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // Its folder has gone meanwhile, or somebody holds it. The others go all the same.
            }
        }
    }
}

/// <summary>The packages of finished arts. They are downloaded again when the player opens such an art, so those of a former drawing stay.</summary>
public class ArtZipFiles : OrvaneObject
{
    private const double OldDays = 14.0;
    private const int FramesBetweenFiles = 2;

    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IRemoteDataAccess _remoteDataAccess = null!;
    [Inject] private readonly IZipFileVersionInfo _zipFileVersionInfo = null!;
    [Inject] private readonly IOfflineContentModeHelper _offlineContentModeHelper = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    public async Task CleanAsync()
    {
        var content = _userState.PlayableContent;
        var arts = content.MainContent.Collections.Concat(content.Daily.Collections)
            .Where(collection => !_offlineContentModeHelper.IsCollectionAvailableInOfflineMode(collection.Id))
            .SelectMany(collection => collection.Items).ThatAreFinished().Where(item => !_zipFileVersionInfo.IsOutdated(item))
            .Select(item => _remoteDataAccess.GetArtRemoteData(item.Id)).Where(art => art.ZipFile.IsRemoteReady()).ToList();
        OVL.Debug($"Count: {arts.Count}");
        OVL.Debug("Values:\n" + string.Join('\n', arts.Select(art => art.ContentItemID)));

        Dictionary<string, DateTime> openedArts = [];
        foreach (var item in content.AllItems)
            if (item.LastOpenTime != DateTime.MinValue) openedArts[item.Id] = item.LastOpenTime;

        foreach (var art in arts)
        {
            await Async.DelayFrame(FramesBetweenFiles);
            Clean(art, openedArts);
        }
    }

    private void Clean(IArtRemoteData art, Dictionary<string, DateTime> openedArts)
    {
        try
        {
            art.ZipFile.RemoveRemoteData();
            OVL.Debug("Cleaned: " + art.ContentItemID);
        }
        catch (Exception exception)
        {
            OVL.Fatal(exception);
            if (openedArts.TryGetValue(art.ContentItemID, out var openTime) && IsOld(openTime) && IsOld(GetCreationTime(art))) TryOnceMore(art);
        }
    }

    private bool IsOld(DateTime? utcTime) => utcTime is { } time && (_dateProvider.UtcNow - time).TotalDays > OldDays;

    private DateTime? GetCreationTime(IArtRemoteData art)
    {
        try
        {
            return art.ZipFile.GetRemoteFileCreationTime();
        }
        catch (Exception exception)
        {
            OVL.Fatal(exception);
            return null;
        }
    }

    private void TryOnceMore(IArtRemoteData art)
    {
        try
        {
            art.ZipFile.RemoveRemoteData();
        }
        catch (Exception exception)
        {
            OVL.Fatal(exception);
        }
    }
}
