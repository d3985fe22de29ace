using System.Security.Cryptography;
using System.Text;
using System.Xml;
using Orvane.Bootstrap;
using Orvane.Commons;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Library;
using Orvane.Platform.Plugins;

namespace Orvane.Desktop;

/// <summary>Opens one art straight away, without the menu: for those who work on a picture or on its gameplay.</summary>
internal sealed class ArtLauncher(ArtSceneInitializer scene, Action onEnd) : IArtSceneDirector
{
    private sealed record LaunchedArt(string Id) : IPlayableContentItem
    {
        public OrvaneEventSource<IPlayableContentItem> OnChanged { get; set; } = new();
        public PlayableItemCompletionStatus CompletionStatus => PlayableItemCompletionStatus.NotStarted;
        public IPlayableContentCollection Collection { get; } = new DynamicContentCollection("launched");
        public DateTime LastOpenTime => DateTime.MinValue;
    }

    private static GameplayType Gameplay => Configuration.Sku.RunningGame.Type;

    /// <param name="art">The id of a sample picture, a drawing (.svg) or a package, which may be a plain one (.zip).</param>
    public static async Task Open(string art, SampleLibrary library)
    {
        var (game, downloads) = (Device.Game, RemoteDataPaths.RemoteStoragePath);
        var id = await Jobs.Run(() => Prepare(art, game, downloads, library));
        NativePlugins.Register();
        var application = new ApplicationRunner();
        application.Prepare();
        await application.Run(areActivitiesEnable: false);

        var gameplay = await Enter<ISpecificGameplayContractProvider>(GenericGameplayInitializer.OnEnter, GameplayScenes.Of(Gameplay));
        var scene = await Enter<ArtSceneInitializer>(ArtSceneInitializer.OnEnter, SceneNames.ArtSceneBase);
        var ended = new TaskCompletionSource<bool>();
        var item = Orl.Get<IUserState>()!.PlayableContent.AllItems.Find(id) ?? new LaunchedArt(id);
        if (item is LaunchedArt) Orl.Get<IRemoteDataAccess>()!.AddLooseArt(id);
        Orl.Get<IActiveSceneSeter>()!.SetActiveScene(ActiveScene.Gameplay);
        scene.Initialize(
            new ArtLauncher(scene, () => ended.TrySetResult(false)), item, () => ended.TrySetResult(true),
            gameplay.GetGameplayBuilder(), gameplay.GetGameplayRunner(), Gameplay);
        if (!await ended.Task) throw new HostException($"'{art}' cannot be opened; --developer tells why.");
    }

    public void OpenNextArtScene(IPlayableContentItem playableContentItem) => BackToMainScene();

    public void BackToMainScene()
    {
        scene.BeforeUnload();
        Scenes.Unload(GameplayScenes.Of(Gameplay).ToString());
        onEnd();
        GameLoop.Current.Quit();
    }

    public static async Task<T> Enter<T>(MutableAction<T> onEnter, SceneNames scene)
    {
        var entered = new TaskCompletionSource<T>();
        onEnter.Add(entered.SetResult);
        Scenes.Load(scene.ToString());
        var root = await entered.Task;
        onEnter.Remove(entered.SetResult);
        return root;
    }

    /// <summary>Puts the package where the application looks for downloaded ones.</summary>
    private static string Prepare(string art, string game, string downloads, SampleLibrary library)
    {
        var writer = GameWriter.Of(game) ?? throw new HostException($"'{game}' has no sample pictures.");
        var own = Path.GetExtension(writer.PackageName);
        try
        {
            var id = Path.GetFileNameWithoutExtension(art);
            // A package under its usual name is called after its folder.
            if (id == Path.GetFileNameWithoutExtension(writer.PackageName)) id = new FileInfo(art).Directory!.Name.Replace("art_", "");
            // A name of its own: the library may have an art of that name, which the player has begun, and another folder a file.
            var name = "file_" + id;
            if (Path.HasExtension(art)) id = $"{name}_{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(art))))[..8]}";

            var path = $"art_{id}/{writer.PackageName}";
            var package = Path.GetExtension(art) switch
            {
                "" => library.Get(game, path).GetAwaiter().GetResult(),
                ".svg" => library.Encipher(game, id, writer.MakePackage(PlannedArt.FromFile(art))),
                ".zip" => library.Encipher(game, id, File.ReadAllBytes(art)),
                var extension => extension == own ? File.ReadAllBytes(art) : null,
            };
            Files.Write(Path.Combine(downloads, path), package
                ?? throw new HostException($"There is no sample picture '{art}'. --art takes the id of one, a drawing (.svg) or a package ({own})."));
            if (Path.HasExtension(art)) GoOnWith(name, id);
            return id;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or FormatException or XmlException)
        {
            throw new HostException($"'{art}' cannot be opened: {exception.Message}");
        }
    }

    /// <summary>Earlier versions knew a file by its name alone. The first of that name that is opened again goes on with what was begun.</summary>
    private static void GoOnWith(string name, string id)
    {
        var (former, own) = (RemoteDataPaths.GetPersistentDataFolderPath(name), RemoteDataPaths.GetPersistentDataFolderPath(id));
        if (!Directory.Exists(former) || Directory.Exists(own)) return;

        foreach (var file in Directory.GetFiles(former, name + "*"))
            if (!Path.GetFileName(file).StartsWith(id, StringComparison.Ordinal)) File.Move(file, Path.Combine(former, id + Path.GetFileName(file)[name.Length..]));
        Directory.Move(former, own);
    }
}
