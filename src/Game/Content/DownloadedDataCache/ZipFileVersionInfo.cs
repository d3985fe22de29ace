using System.Globalization;
using Orvane.Engine;

namespace Orvane.Content;

/// <summary>The version of each art package on the device, 1 unless a newer one was downloaded.</summary>
public interface IZipFileVersionInfo
{
    void StoreVersion(string artId, int version);
    void StoreVersions(IEnumerable<(string ArtId, int Version)> arts);
    int ReadVersion(string artId);

    /// <summary>Whether the art was drawn anew since its package came: what was done in that one fits no other.</summary>
    bool IsOutdated(IPlayableContentItem item);

    /// <summary>Whether the new package may take the place of the old one: nobody who plays here has begun the art in that.</summary>
    bool IsToBeReplaced(IPlayableContentItem item);
}

/// <inheritdoc cref="IZipFileVersionInfo"/>
[AutoRegister]
public class ZipFileVersionInfo : OrvaneObject, IZipFileVersionInfo
{
    private const string PreferenceKey = "LocalDownloadedZipFileArtsVersions_KEY";
    private const char ART_VERSION_KEY_VALUE_SEPARATOR = '-';
    private const char ART_VERSION_SEPARATOR = ';';
    private const int DefaultVersion = 1;

    private readonly Dictionary<string, int> _zipFileArtsVersions = [];

    public ZipFileVersionInfo()
    {
        // An entry that cannot be read counts as absent: at worst its art is downloaded again.
        foreach (var entry in Preferences.GetText(PreferenceKey).Split(ART_VERSION_SEPARATOR))
            // An id may hold the separator, too.
            if (entry.LastIndexOf(ART_VERSION_KEY_VALUE_SEPARATOR) is > 0 and var end
                && int.TryParse(entry.AsSpan(end + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var version))
                _zipFileArtsVersions[entry[..end]] = version;
    }

    public void StoreVersion(string artId, int version) => StoreVersions([(artId, version)]);

    public void StoreVersions(IEnumerable<(string ArtId, int Version)> arts)
    {
        var changed = arts.Where(art => art.Version != DefaultVersion && ReadVersion(art.ArtId) != art.Version).ToList();
        if (changed.Count == 0) return;

        foreach (var (artId, version) in changed) _zipFileArtsVersions[artId] = version;
        Preferences.SetText(PreferenceKey, string.Join(ART_VERSION_SEPARATOR, _zipFileArtsVersions.Select(
            pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}{ART_VERSION_KEY_VALUE_SEPARATOR}{pair.Value}"))));
    }

    public int ReadVersion(string artId) => _zipFileArtsVersions.GetValueOrDefault(artId, DefaultVersion);

    public bool IsOutdated(IPlayableContentItem item) => item.Version() != DefaultVersion && item.Version() != ReadVersion(item.Id);

    public bool IsToBeReplaced(IPlayableContentItem item) => IsOutdated(item) && !item.IsStarted()
        && !(PlayerBoards.OthersHave(item.Id) && GetDependency<IRemoteDataAccess>().GetArtRemoteData(item.Id).ZipFile.IsReady());
}
