using Orvane.Configuration;

namespace Orvane.Content;

/// <summary>Gives the files of each art of the library.</summary>
public interface IRemoteDataAccess
{
    IArtRemoteData GetArtRemoteData(string artId);
    List<IArtRemoteData> GetArtsRemoteDatasFromCollection(IPlayableContentCollection collection);

    /// <summary>Makes an art known that no collection holds, and whose package a developer has put among the downloads.</summary>
    void AddLooseArt(string artId);
}

/// <inheritdoc cref="IRemoteDataAccess"/>
[AutoRegister]
public class RemoteDataAccess : OrvaneObject, IRemoteDataAccess
{
    [AutoDispose] private readonly ArtsRemoteDataCache cache = new();

    public IArtRemoteData GetArtRemoteData(string artId) => cache.GetArtRemoteData(artId);

    public List<IArtRemoteData> GetArtsRemoteDatasFromCollection(IPlayableContentCollection collection) =>
        [.. collection.Items.Select(item => GetArtRemoteData(item.Id))];

    public void AddLooseArt(string artId) => cache.Add(artId, contentVersion: 0);
}

/// <summary>The one object that there is for the files of an art.</summary>
public class ArtsRemoteDataCache : OrvaneObject
{
    private readonly Dictionary<string, IArtRemoteData> artRemoteDatas = [];
    private readonly bool isTesting = DBs.BuildSettingsDB.ContentSettings.AddingNewContent;
    [Inject] private readonly IContentDBController _contentDBController = null!;
    [AutoDispose] private readonly ITextureResolutionChooser textureResolutionChooser;

    public ArtsRemoteDataCache() => textureResolutionChooser = CreateUseCase<ITextureResolutionChooser>();

    public IArtRemoteData GetArtRemoteData(string artId)
    {
        if (artRemoteDatas.TryGetValue(artId, out var known)) return known;

        var art = _contentDBController.Content.Visible.GetArt(artId) ?? throw new KeyNotFoundException($"The library shows no art '{artId}'.");
        return Add(artId, art.ConentVersion);
    }

    public IArtRemoteData Add(string artId, int contentVersion) => artRemoteDatas[artId] = UsingObjectScope(() =>
        new ArtRemoteData(artId, contentVersion, isTesting, textureResolutionChooser.GetBestResolutionForDevice()));

    protected override void OnDispose()
    {
        foreach (var files in artRemoteDatas.Values) files.Dispose();
        base.OnDispose();
    }
}
