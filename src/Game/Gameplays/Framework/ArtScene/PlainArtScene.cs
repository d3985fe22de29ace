using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Framework;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Gameplays;

/// <summary>The picture alone, without economy around it: a way back, saved work, and what follows when the picture is finished.</summary>
public sealed class PlainArtScene : ArtSceneBuilder
{
    // Each saving writes all the work on the picture, while every touch of a colour is progress.
    private const double SecondsBetweenSaves = 1;

    // The library orders itself anew with each change of the record, which is too much for every touch.
    private const float RecordedStep = 0.01f;

    // The next picture is not worth a longer wait: the player can choose one in the menu.
    private const float LongestDownload = 5;

    [Field] private Button backButton = null!;
    [Field] private ConfettiAnimation confetti = null!;
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IRemoteZipFilePathProvider _zipFilePathProvider = null!;
    [Inject] private readonly IMaterialsFactory _materialsFactory = null!;
    [Inject] private readonly IUserState _userState = null!;

    private readonly Stack<Action> backActions = [];
    private IPlayableContentItem art = null!;
    private List<Action> onInitialized = [];
    private CloseArtScene onClose = null!;
    private IGameplayBuilder gameplayBuilder = null!;
    private IGameplayRunner gameplayRunner = null!;
    private GameplayDependencies? gameplay;
    private bool isFinished;
    private bool isClosing;
    private float recorded;
    private bool hasUnsavedWork;
    private double lastSave;

    private string Package => Path.Combine(RemoteDataPaths.RemoteStoragePath, _zipFilePathProvider.GetZipFilePath(art.Id, isTesting: false));

    private sealed record Progress(bool IsArtFinishedBeforeOpened, string ArtFileProgressPath) : IOpenedArtProgressInfo;

    private sealed class NoSessionInfo : ISessionInfo
    {
        public bool HasKey(string key) => false;
        public T GetSessionObject<T>(string key) => throw new KeyNotFoundException(key);
    }

    public override void Initialize(
        IPlayableContentItem playableContentItem, List<Action> onInitializationEndCallbacks, GameplayType gameplayType,
        CloseArtScene onCloseArtScene, IGameplayBuilder gameplayBuilder, IGameplayRunner gameplayRunner)
    {
        (art, onInitialized, onClose) = (playableContentItem, onInitializationEndCallbacks, onCloseArtScene);
        (this.gameplayBuilder, this.gameplayRunner) = (gameplayBuilder, gameplayRunner);
    }

    public override void Build() => Async.Run(BuildGameplay);

    public override void BeforeCloseArtScene() { }

    public override void BeforeUnload()
    {
        if (gameplay is not null)
        {
            Save();
            Record();
        }

        gameplayBuilder.Unload();
        gameplay = null;
        _materialsFactory.ResetMaterials();
    }

    /// <summary>The back button, or the back key: undoes the last step into the picture, and then leaves it.</summary>
    public void OnBackButton()
    {
        if (backActions.TryPop(out var action)) action();
        else Close(null);
    }

    protected override void OnUpdate()
    {
        if (hasUnsavedWork && GameTime.UnscaledNow - lastSave > SecondsBetweenSaves) Save();
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && gameplay is not null) Save();
    }

    private async Task BuildGameplay()
    {
        try
        {
            var isFirst = _userState.PlayableContent.AllItems.All(item => !item.IsStarted());
            var progress = new Progress(art.IsFinished(), RemoteDataPaths.GetPersistentDataFolderPath(art.Id));
            gameplay = await gameplayBuilder.Build(new BuildInfo(
                art.Id, Package, progress, new NoSessionInfo(), BehavioursProvider: null, ShouldRunTutorial: isFirst));
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error($"The art '{art.Id}' cannot be opened; its package is fetched anew the next time. {exception}");
            File.Delete(Package);
            Close(null);
            return;
        }

        Connect(gameplay);
        foreach (var callback in onInitialized) callback();
        gameplayRunner.Run();
    }

    private void Connect(GameplayDependencies built)
    {
        built.SafeAreaAdjuster.AdjustToRect(new SafeAreaInfo(new Rect(0, 0, Screen.Width, Screen.Height), HasAdditionalBottomLimitations: false));
        var back = built.BackButtonRegistrationRequestsProvider;
        back.OnRegistrationRequested += CreateHandler<Action>(backActions.Push);
        back.OnUnregistrationRequested += CreateHandler<Action>(RemoveBackAction);
        back.OnChangeAvailabilityRequested += CreateHandler<bool>(isAvailable => backButton.IsInteractable = isAvailable);
        back.OnChangeBackButtonVisibilityRequested += CreateHandler<bool>(backButton.Node.SetActive);
        confetti.Initialize(built.CommonColorsProvider.GetColors());
        (isFinished, recorded) = (built.ProgressInfoProvider.IsFinished(), art.NormalizedProgress());
        built.ProgressInfoProvider.OnProgressChanged += CreateHandler<float>(_ => OnProgressChanged());
    }

    private void RemoveBackAction(Action action)
    {
        var others = backActions.Where(other => other != action).Reverse().ToList();
        backActions.Clear();
        others.ForEach(backActions.Push);
    }

    private void OnProgressChanged()
    {
        hasUnsavedWork = true;
        var progress = gameplay!.ProgressInfoProvider;
        var isDone = !isFinished && progress.IsFinished();
        // The first touch counts as well: the library shows what has been begun, whatever happens to the program.
        if (!isDone && recorded > 0 && progress.GetProgress() - recorded < RecordedStep) return;

        Save();
        Record();
        if (!isDone) return;

        isFinished = true;
        Async.Run(Finish);
    }

    private void Save()
    {
        // First the time: a disk that is full is not asked again in each frame.
        lastSave = GameTime.UnscaledNow;
        try
        {
            gameplay!.ProgressSaver.Save();
            hasUnsavedWork = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The next save may find room again; the way back to the shelf stays open meanwhile.
            OVL.Error($"The progress of the art '{art.Id}' cannot be saved: {exception.Message}");
        }
    }

    /// <summary>Tells the player's record how far the picture is.</summary>
    private void Record()
    {
        recorded = gameplay!.ProgressInfoProvider.GetProgress();
        if (art.IsVisible()) _coreTransactionsManager.ChangePlayableItemCompletion(art, recorded);
    }

    private async Task Finish()
    {
        _ = confetti.RunAnimation(null);
        foreach (var step in gameplay!.FinishedArtActionsProvider.GetActions()) await Async.WaitFor(step.Action());
        await Async.WaitFor(gameplay.AfterFinishedArtPanelProvider!.ShowOptionList(hideNextButton: false));
        Close(await PrepareNext());
    }

    /// <returns>The next picture that is still to be done, if its package is on the device soon.</returns>
    private async Task<IPlayableContentItem?> PrepareNext()
    {
        var next = art.Collection.Items.SkipWhile(item => item != art).Concat(art.Collection.Items).Concat(_userState.PlayableContent.MainContent.AllItems)
            .ThatAreReleased().FirstOrDefault(item => !item.IsFinished());
        if (next is null) return null;

        using var downloader = UsingObjectScope(CreateUseCase<IPlayableContentGameplayFileDownloader>);
        var download = downloader.DownloadFileIfNeeded(next, progress: null);
        await Async.WaitForAny(download, Async.Delay(LongestDownload));
        return download.IsCompletedSuccessfully ? next : null;
    }

    private void Close(IPlayableContentItem? next)
    {
        if (isClosing) return;

        isClosing = true;
        onClose(autoOpenNextGameplay: true, next, onReadyToClose: null);
    }
}
