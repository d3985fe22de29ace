using Orvane.Bootstrap;
using Orvane.Content.RemoteData;
using Orvane.Commons.Events;
using Orvane.ContentMaker;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework.Library;
using Orvane.Framework.LoadingScreen;
using Orvane.Legacy.Pelmora.Base.ScenesManagement;
using Orvane.Pelmora.GameplayContracts.Executors;
using Orvane.Pelmora.GameplayContracts.Getters;
using Orvane.Pelmora.GameplayContracts.Root;

namespace Orvane.Desktop;

/// <summary>Opens one art straight away, without menu and economy around it: for those who work on a picture or on its gameplay.</summary>
internal sealed class ArtLauncher : Behaviour
{
    private readonly List<Action> backActions = [];
    private GameplayDependencies? gameplay;

    private sealed record Progress(string ArtFileProgressPath) : IOpenedArtProgressInfo
    {
        // The files know; without the menu nobody else does.
        public bool IsArtFinishedBeforeOpened => false;
    }

    private sealed class Session : ISessionInfo
    {
        public bool HasKey(string key) => false;
        public T GetSessionObject<T>(string key) => throw new KeyNotFoundException(key);
    }

    /// <param name="art">The id of a sample picture, a drawing (.svg) or a package (.bytes).</param>
    public static async Task Open(string art, LibraryOptions library)
    {
        var (id, package) = await Jobs.Run(() => FindPackage(art, library));
        Game.Prepare();
        var application = new ApplicationRunner();
        application.Prepare();
        await application.Run(areActivitiesEnable: false);

        var entered = new TaskCompletionSource<ISpecificGameplayContractProvider>();
        GenericGameplayInitializer.OnEnter.Add(entered.SetResult);
        Scenes.Load("ArtSceneColoring");
        var scene = await entered.Task;
        try
        {
            var gameplay = await scene.GetGameplayBuilder().Build(new BuildInfo(
                id, package, new Progress(RemoteDataPaths.GetPersistentDataFolderPath(id)), new Session(), BehavioursProvider: null, ShouldRunTutorial: true));
            new Node("ArtLauncher").Add<ArtLauncher>().Begin(gameplay);
        }
        catch (Exception exception)
        {
            throw new HostException($"'{art}' cannot be opened: {exception}");
        }

        scene.GetGameplayRunner().Run();
        Orl.Get<ILoadingScreenManager>()!.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
    }

    private void Begin(GameplayDependencies built)
    {
        gameplay = built;
        gameplay.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new Rect(0, 0, Screen.Width, Screen.Height), HasAdditionalBottomLimitations: false));
        var handlers = new EventsHandler();
        gameplay.BackButtonRegistrationRequestsProvider.OnRegistrationRequested += handlers.Create<Action>(backActions.Add);
        gameplay.BackButtonRegistrationRequestsProvider.OnUnregistrationRequested += handlers.Create<Action>(action => backActions.Remove(action));
        var isFinished = gameplay.ProgressInfoProvider.IsFinished();
        gameplay.ProgressInfoProvider.OnProgressChanged += handlers.Create<float>(progress =>
        {
            gameplay.ProgressSaver.Save();
            if (isFinished || !gameplay.ProgressInfoProvider.IsFinished()) return;

            isFinished = true;
            _ = Finish();
        });
    }

    protected override void OnUpdate()
    {
        if (!Input.WentDown(Key.Escape)) return;

        if (backActions.Count > 0) backActions[^1]();
        else GameLoop.Current.Quit();
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused) gameplay?.ProgressSaver.Save();
    }

    private async Task Finish()
    {
        foreach (var step in gameplay!.FinishedArtActionsProvider.GetActions()) await step.Action();
    }

    private static (string Id, string Package) FindPackage(string art, LibraryOptions library)
    {
        if (art.EndsWith(".bytes", StringComparison.Ordinal)) return (Path.GetFileName(Path.GetDirectoryName(Path.GetFullPath(art))!).Replace("art_", ""), Path.GetFullPath(art));

        var planned = art.EndsWith(".svg", StringComparison.Ordinal)
            ? new PlannedArt(Path.GetFileNameWithoutExtension(art), SourcePicture.Unnamed, () => ReadDrawing(art))
            : PlannedCollection.PlanFor(library.Today).SelectMany(collection => collection.Arts).FirstOrDefault(known => known.Id == art)
                ?? throw new HostException($"There is no sample picture '{art}'. --art takes the id of one, a drawing (.svg) or a package (.bytes).");
        var bucket = Path.Combine(library.Folder, "V1");
        Directory.CreateDirectory(bucket);
        new ArtWriter(bucket, library).Write(planned);
        return (planned.Id, Path.Combine(bucket, ArtWriter.FolderOf(planned.Id), "zipFile.bytes"));
    }

    private static FlatDrawing ReadDrawing(string file)
    {
        using var svg = File.OpenRead(file);
        return FlatDrawing.Read(file, svg);
    }
}
