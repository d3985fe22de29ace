using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.ArtScene;

/// <summary>Builds around a gameplay what all arts have in common, and takes it down again.</summary>
public sealed class ArtSceneBuilder : ArtSceneBuilderBase
{
    private const string LAST_PICTURE_OPENED_ID_KEY = "LastPictureOpenedID_KEY";

    [Field] private UISettings _settings = null!;
    [Field] private ArtFinishedOffersSelector _artFinishedOffersSelector = null!;
    [Field] private Coins.Invoker _coinsRewardInvoker = null!;
    [Field] private ExpBonus.ExpBonusEnabler expBonusEnabler = null!;
    [Field] private ExpBonus.ExpBonusExtender expBonusExtender = null!;
    [Field] private Coins.UIRewardButton _uiRewardButton = null!;
    [Field] private GameplayBannersController _gameplayBannersController = null!;
    [Field] private CloudReminderProgressCondition _cloudReminderCondition = null!;
    [Field] private ClueController _clueController = null!;
    [Field] private StackedBackButton _stackedBackButton = null!;
    [Field] private ConfettiAnimation _finishedArtConfettiAnimation = null!;
    [Field] private LastLook lastLook = null!;
    [Field] private ProgressSimulator _progressSimulator = null!;
    [Field] private UITopRectHolder uiTopRectHolder = null!;
    [Field] private OffersPositionAdjuster _offersPositionAdjuster = null!;

    [Inject] private readonly IFirstRunInfo _firstRunInfo = null!;
    [Inject] private readonly ICurrentOpenArtSetter _currentOpenArtSetter = null!;
    [Inject] private readonly IContentUnlockStateManager _contentUnlockStateManager = null!;
    [Inject] private readonly IComponentRegister _componentRegister = null!;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly IGameEventHelper _gameEventHelper = null!;
    [Inject] private readonly BackButtonConfig _backButtonConfig;
    [Inject] private readonly LevelAndExpVisualConfig _levelAndExpVisualConfig;
    [Inject] private readonly ExpBonusRewardConfig _expBonusRewardConfig;

    /// <summary>All that listens to the gameplay; it goes, the latest first, before the gameplay does.</summary>
    private readonly Stack<IDisposable> parts = [];

    private IPlayableContentItem _item = null!;
    private List<Action> _onInitializationEndCallbacks = [];
    private GameplayType _gameplayType;
    private CloseArtScene _onCloseArtScene = null!;
    private IGameplayBuilder _gameplayBuilder = null!;
    private IGameplayRunner _gameplayRunner = null!;
    private CurrentGameplayProgressApply _progressApply = null!;
    private ProgressSaverFacade? _progressSaverFacade;
    private PictureColoringAnalyticsHelper? _analyticsHelper;
    private IHeaderComponent? _header;
    private SafeAreaController? safeAreaController;
    private double? lastFinish;
    private bool isClosing;

    private string ContentPath => GetDependency<IRemoteDataAccess>().GetArtRemoteData(_item.Id).GetArtFullPath();

    public override void Initialize(
        IPlayableContentItem playableContentItem, List<Action> onInitializationEndCallbacks, GameplayType gameplayType,
        CloseArtScene onCloseArtScene, IGameplayBuilder gameplayBuilder, IGameplayRunner gameplayRunner)
    {
        (_item, _onInitializationEndCallbacks, _gameplayType) = (playableContentItem, onInitializationEndCallbacks, gameplayType);
        (_onCloseArtScene, _gameplayBuilder, _gameplayRunner) = (onCloseArtScene, gameplayBuilder, gameplayRunner);
        _progressApply = GameplayProgressApplyManager.CreateCurrentGameplayProgressApply(playableContentItem);
        lastFinish = playableContentItem.GetProgress()?.ArtFinishedTimeInMillis;
    }

    public override void Build()
    {
        _currentOpenArtSetter.SetCurrentArt(_item);
        PlayerBoards.Hold(isArtOpen: true);
        _contentUnlockStateManager.OnGameplayEnter();
        Async.Run(BuildGameplay);
    }

    public override void BeforeCloseArtScene() => _analyticsHelper?.LogClosed();

    public override void BeforeUnload()
    {
        _currentOpenArtSetter.Clear();
        _contentUnlockStateManager.OnGameplayExit();
        if (_header is not null)
        {
            _componentRegister.UnregisterComponentInstance(typeof(IHeaderComponent));
            _componentRegister.UnregisterComponentInstance(typeof(IHeaderSubBar));
        }

        if (safeAreaController is not null) Screen.Changed -= safeAreaController.CalculateArea;
        _progressSaverFacade?.RefreshArtProgress();
        _progressSaverFacade = null;
        while (parts.TryPop(out var part)) part.Dispose();
        _progressApply.End();
        _progressApply.Dispose();
        GetDependency<ITabsPersistence>().LeaveArt(_item);
        _gameplayBuilder.Unload();
        PlayerBoards.Hold(isArtOpen: false);
        GetDependency<IMaterialsFactory>().ResetMaterials();
        _onInitializationEndCallbacks = [];
    }

    protected override void OnUpdate() => _progressSaverFacade?.SaveIfDue();

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused || _progressSaverFacade is null) return;

        _progressSaverFacade.RefreshArtProgress();
        // The program may end now, and what the record knows by then goes to the cloud.
        _progressApply.CachedGameplayProgressApply.Apply();
    }

    private async Task BuildGameplay()
    {
        GameplayDependencies? gameplay = null;
        try
        {
            using (var firstRunSetup = CreateUseCase<IArtSceneFirstRunSetup>()) firstRunSetup.Apply(_gameplayBuilder, _firstRunInfo.IsFirstRun);
            gameplay = await Async.WaitFor(_gameplayBuilder.Build(CreateBuildInfo()));
            OnGameplayInitializationEnded(gameplay);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            OVL.Error($"The art '{_item.Id}' cannot be opened. {exception}");
            GetDependency<ITransientNotificationService>().Enqueue(Terms.Translate("ArtScene/cannot_open"), NotificationPosition.Bottom);
            Close(autoOpenNextGameplay: false, nextItem: null, onReadyToClose: null);
            // A package that is damaged is fetched anew the next time. A disk that is full says nothing about the package.
            var isDiskTrouble = exception is UnauthorizedAccessException or IOException and not EndOfStreamException;
            if (gameplay is null && !isDiskTrouble) File.Delete(ContentPath);
        }
    }

    private BuildInfo CreateBuildInfo()
    {
        using var tutorialInfo = CreateUseCase<ITutorialInfo>();
        return new BuildInfo(
            _item.Id,
            ContentPath,
            new OpenedArtProgressInfo(_item.IsFinished(), RemoteDataPaths.GetPersistentDataFolderPath(_item.Id)),
            SessionObjectProvider.CreateInstance(GetDependency<IUserIdProvider>().GetUserId()),
            BehavioursFactory.Create(_gameplayType),
            tutorialInfo.ShouldShowTutorial());
    }

    private void OnGameplayInitializationEnded(GameplayDependencies gameplay)
    {
        UsingObjectScope(() => Connect(gameplay));
        _progressApply.CachedGameplayProgressApply.Apply();
        OnArtSceneFullyLoaded();
        TryReportSecondPictureOpened();
        foreach (var callback in _onInitializationEndCallbacks) callback();
        _gameplayRunner.Run();
        Keep(CreateUseCase<IAdBreakLoop>()).Run(_item, _settings, gameplay.ElementCountInfoProvider, _clueController, gameplay.ProgressInfoProvider);
    }

    /// <summary>The order is that in which they hear of progress: the saver has to know of the last stroke before the finish does.</summary>
    private void Connect(GameplayDependencies gameplay)
    {
        var (progress, expSaver) = (gameplay.ProgressInfoProvider, _progressApply.CurrentGameplayExpSaver);
        _gameEventHelper.RefreshGameEventState();
        _clueController.Initialize(gameplay.ClueUsage, gameplay.ClueAvailabilityProvider);
        var expDataProvider = Keep(CreateExpDataProvider());
        var expBonus = InitializeExpBonusReward(expDataProvider);
        GetDependency<IGameSettings>().Initialize(_settings);

        var calculator = new InGameExpCalculator(expDataProvider, [expBonus.GetExpBonusContainer()]);
        var expManager = Keep(new ExpManager(calculator, new ExpAddingHelper(), calculator.UpdateExpForProgress(progress.GetProgress()), expSaver));
        _progressSaverFacade = Keep(new ProgressSaverFacade(
            expManager, progress, gameplay.ProgressSaver, _progressApply.CurrentGameplayProgressSaver, _item, lastFinish));
        _analyticsHelper = Keep(new PictureColoringAnalyticsHelper(_item.Id, progress, calculator, expSaver));
        _progressSimulator.Initialize(gameplay.ProgressSimulator);
        InitializeAreas(gameplay);
        progress.OnArtFinish += CreateHandler(() =>
        {
            _cloudReminderCondition.OnArtFinished(_item.Id);
            expBonus.ForceFinish();
            _coinsRewardInvoker.DisableReward();
        });

        var header = BuildGameplayHeader(progress, calculator);
        InitializeBackButton(gameplay);
        Keep(new ArtFinishFlow(
            _item, gameplay, _progressSaverFacade, _progressApply.CachedGameplayProgressApply, Close,
            new ArtFinishFlow.Views(header, _stackedBackButton, _finishedArtConfettiAnimation, _gameplayBannersController, _artFinishedOffersSelector, lastLook)));
        try
        {
            InitializeRewardSystem(gameplay, expBonus, header);
        }
        catch (Exception exception)
        {
            // The picture can be played without its offers.
            OVL.Fatal(exception);
        }
    }

    private IExpDataProvider CreateExpDataProvider()
    {
        using var factory = new ExpDataProviderFactory(GetDependency<IExpMultiplierProvider>());
        return factory.CreateForArt(_item.Id);
    }

    private ExpBonus.ExpRewardFacade InitializeExpBonusReward(IExpDataProvider expDataProvider)
    {
        var view = Keep(ExpBonus.ViewFactory.CreateController(_expBonusRewardConfig, expBonusEnabler, expBonusExtender, _clock));
        return new ExpBonus.Factory(_clock).CreateFacade(_clueController, view, _expBonusRewardConfig, expDataProvider, parts.Push, _gameEventHelper);
    }

    private void InitializeAreas(GameplayDependencies gameplay)
    {
        _gameplayBannersController.Initialize(uiTopRectHolder);
        safeAreaController = new SafeAreaController(uiTopRectHolder, _gameplayBannersController, gameplay.SafeAreaAdjuster);
        // The gameplay hears of another shape of the window as it hears of a banner.
        Screen.Changed += safeAreaController.CalculateArea;
        _gameplayBannersController.OnBannerMove += CreateHandler(safeAreaController.CalculateArea);
        safeAreaController.CalculateArea();

        using var adjusterFactory = new GameplayOffersPositionAdjusterFactory();
        _offersPositionAdjuster.Initialize(adjusterFactory.Create(_gameplayType), _settings);
        _offersPositionAdjuster.AdjustPosition(gameplay.InteractableAreaProvider.GetArea());
        gameplay.InteractableAreaProvider.OnAreaChanged += CreateHandler<Rect>(_offersPositionAdjuster.AdjustPosition);
    }

    private IHeaderComponent BuildGameplayHeader(IProgressInfoProvider progress, IGameExpCalculator calculator)
    {
        _header = Keep(CreateComponent<IHeaderComponent>());
        _componentRegister.RegisterComponentInstance(typeof(IHeaderComponent), _header);
        _componentRegister.RegisterComponentInstance(typeof(IHeaderSubBar), _header);
        _header.InitializeGameplayHeader(progress, calculator, _progressApply.CurrentGameplayExpSaver);
        return _header;
    }

    private void InitializeBackButton(GameplayDependencies gameplay)
    {
        _stackedBackButton.Initialize(_backButtonConfig.EnableNativeBackInGameplay);
        Keep(new GameplayBackButtonRequestProvider()).ConnectRegistrationRequest(_stackedBackButton, gameplay.BackButtonRegistrationRequestsProvider);
    }

    private void InitializeRewardSystem(GameplayDependencies gameplay, ExpBonus.ExpRewardFacade expBonus, IHeaderComponent header)
    {
        _uiRewardButton.Initialize();
        _coinsRewardInvoker.Initialize(_clueController, _clock, [expBonus]);
        expBonus.AddDisplayable(_coinsRewardInvoker);
        // Coins open collections. Who has them all would only find something in the way of the hand.
        var collections = GetDependency<IUserState>().PlayableContent.MainContent.Collections.ThatAreReleased();
        if (collections.All(static collection => collection.IsUnlocked)) _coinsRewardInvoker.DisableReward();
        IReward?[] rewards = [expBonus, _coinsRewardInvoker, _levelAndExpVisualConfig.IsExpEnable ? header.GetExpReward() : null];
        Keep(new RewardSystemFactory(gameplay.RewardMomentProvider, rewards).CreateGranter());
    }

    private void OnArtSceneFullyLoaded()
    {
        PictureLoadingTimeReporter.Instance!.PictureLoaded(_item.Id, _item.SpotsCount());
        GetDependency<IStartFpsMonitoring>().StartMonitoringInGameplay();
    }

    private void TryReportSecondPictureOpened()
    {
        var lastOpened = Preferences.GetText(LAST_PICTURE_OPENED_ID_KEY);
        if (lastOpened.Length > 0 && lastOpened != _item.Id) Milestones.SecondPictureOpened.LogEvent();
        Preferences.SetText(LAST_PICTURE_OPENED_ID_KEY, _item.Id);
    }

    private void Close(bool autoOpenNextGameplay, IPlayableContentItem? nextItem, Action? onReadyToClose)
    {
        if (isClosing) return;

        isClosing = true;
        _stackedBackButton.SwitchBackButtonState(false);
        _onCloseArtScene(autoOpenNextGameplay, nextItem, onReadyToClose);
    }

    private T Keep<T>(T part) where T : IDisposable
    {
        parts.Push(part);
        return part;
    }
}
