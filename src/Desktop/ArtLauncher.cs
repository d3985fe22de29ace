using Orvane.Bootstrap;
using Orvane.Commons;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Framework.Library;
using Orvane.ContentMaker;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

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

    /// <param name="art">The id of a sample picture, a drawing (.svg) or a package (.bytes).</param>
    public static async Task Open(string art, LibraryOptions library)
    {
        var id = await Jobs.Run(() => Prepare(art, library));
        Game.Prepare();
        var application = new ApplicationRunner();
        application.Prepare();
        await application.Run(areActivitiesEnable: false);

        var gameplay = await Enter<ISpecificGameplayContractProvider>(GenericGameplayInitializer.OnEnter, SceneNames.ArtSceneColoring);
        var scene = await Enter<ArtSceneInitializer>(ArtSceneInitializer.OnEnter, SceneNames.ArtSceneBase);
        var ended = new TaskCompletionSource<bool>();
        var item = Orl.Get<IUserState>()!.PlayableContent.AllItems.Find(id) ?? new LaunchedArt(id);
        scene.Initialize(
            new ArtLauncher(scene, () => ended.TrySetResult(false)), item, () => ended.TrySetResult(true),
            gameplay.GetGameplayBuilder(), gameplay.GetGameplayRunner(), GameplayType.Coloring);
        if (!await ended.Task) throw new HostException($"'{art}' cannot be opened; --developer tells why.");
    }

    public void OpenNextArtScene(IPlayableContentItem playableContentItem) => BackToMainScene();

    public void BackToMainScene()
    {
        scene.BeforeUnload();
        Scenes.Unload(nameof(SceneNames.ArtSceneColoring));
        onEnd();
        GameLoop.Current.Quit();
    }

    private static async Task<T> Enter<T>(MutableAction<T> onEnter, SceneNames scene)
    {
        var entered = new TaskCompletionSource<T>();
        onEnter.Add(entered.SetResult);
        Scenes.Load(scene.ToString());
        return await entered.Task;
    }

    /// <summary>Puts the package where the application looks for downloaded ones.</summary>
    private static string Prepare(string art, LibraryOptions library)
    {
        var downloads = RemoteDataPaths.RemoteStoragePath;
        Directory.CreateDirectory(downloads);
        if (art.EndsWith(".bytes", StringComparison.Ordinal))
        {
            var id = Path.GetFileName(Path.GetDirectoryName(Path.GetFullPath(art))!).Replace("art_", "");
            Files.Write(Path.Combine(downloads, ArtWriter.FolderOf(id), "zipFile.bytes"), File.ReadAllBytes(art));
            return id;
        }

        var isDrawing = art.EndsWith(".svg", StringComparison.Ordinal);
        var planned = isDrawing
            ? new PlannedArt(Path.GetFileNameWithoutExtension(art), SourcePicture.Unnamed, () => ReadDrawing(art))
            : PlannedCollection.PlanFor(library.Today).SelectMany(collection => collection.Arts).FirstOrDefault(known => known.Id == art)
                ?? throw new HostException($"There is no sample picture '{art}'. --art takes the id of one, a drawing (.svg) or a package (.bytes).");
        // What was made of a drawing earlier does not tell whether the drawing has changed.
        if (isDrawing) Files.DeleteFolder(Path.Combine(downloads, ArtWriter.FolderOf(planned.Id)));
        new ArtWriter(downloads, library).Write(planned);
        return planned.Id;
    }

    private static FlatDrawing ReadDrawing(string file)
    {
        using var svg = File.OpenRead(file);
        return FlatDrawing.Read(file, svg);
    }
}
