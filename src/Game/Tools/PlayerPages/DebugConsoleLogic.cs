using System.Globalization;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>The console's main page: level, coins, finished pictures, the login reward, time and overlays.</summary>
public sealed class DebugConsoleLogic : OrvaneSceneObject
{
    private const int SecondsToQuit = 10;
    private const float LongestWaitForCloud = 3;

    [Field] private TextEntry experimentVariationInputField = null!;
    [Field] private DebugConsoleCloseAfterTimer quitTimer = null!;
    [Field] private TextEntry playerLevelInputField = null!;
    [Field] private Template fpsOverlayTemplate = null!;
    [Field] private TextEntry _timeScaleText = null!;
    [Field] private TextEntry dailyLoginRewardAlreadyClaimedDayWeekCount = null!;
    [Field] private Toggle forceTabletDetectionToggle = null!;
    [Field] private Toggle showIdsToggle = null!;
    [Field] private Toggle showNotchToggle = null!;
    [Inject] private readonly IAddExpTransaction _addExpTransaction = null!;
    [Inject] private readonly ICloudManager _cloudManager = null!;
    [Inject] private readonly IUserState userState = null!;

    [AutoDispose] private PictureFinisher? finisher;
    private IPlayerDataManager _playerDataManager = null!;
    private PrefsValue<bool> _forceTabletDetection = null!;
    private PrefsValue<bool> _showIds = null!;
    private int currentLevelLocal;
    private Node? spawnedFpsOverlay;

    private IEnumerable<IUnlockableContentCollection> MainCollections => userState.PlayableContent.MainContent.Collections;

    public void Initialize(IPlayerDataManager playerDataManager)
    {
        _playerDataManager = playerDataManager;
        if (DBs.BuildSettingsDB.ShowFPSOnStart) OnPinFpsOverlayButton();
    }

    public void Refresh()
    {
        // The console is made in the middle of the start, and must not start services out of their turn.
        if (!Node.IsActive) return;

        experimentVariationInputField.Show(GetDependency<IConfigurationProvider>().CreateConfig<NormalExperimentConfig>().ExperimentNumber);
        playerLevelInputField.Show(currentLevelLocal = GetDependency<IDataAccess>().PlayerLevel);
    }

    public void OnClearAllDataButton() => ClearAndQuit(new PersistentDataCleaner(deleteDevicePrefs: true));

    public void OnClearAllDataWithoutRemoteButton()
    {
        var cleaner = new PersistentDataCleaner(deleteDevicePrefs: true);
        cleaner.AddFolderToSkip("Remote");
        ClearAndQuit(cleaner);
    }

    public void OnAddPlayerLevelButton() => playerLevelInputField.Show(++currentLevelLocal);

    public void OnReducePlayerLevelButton() => playerLevelInputField.Show(--currentLevelLocal);

    public void OnApplyPlayerLevelButton() => playerLevelInputField.WithNumber(level => GetDependency<IDataModify>().SetLevel(currentLevelLocal = level));

    public void OnTimeScaleChanged() => GameTime.Scale = ConsoleTexts.AsFraction(_timeScaleText.Plain()) ?? GameTime.Scale;

    public void CompleteGallery() => finisher!.FinishCollection();

    public void CompleteAllItemsInMainContent() => CompleteAndReload(MainCollections);

    public void CompleteFirstTenCollectionsInMainContent()
    {
        var now = GetDependency<IDateProvider>().UtcNow;
        CompleteAndReload(MainCollections.Where(collection => collection.ReleaseDate <= now).Take(10));
    }

    public void CompleteAllItemsInDailyContent() => CompleteAndReload(userState.PlayableContent.Daily.Collections);

    public void FarmToNextLevel() => finisher!.FinishLevel();

    public void SimulateRecolor() => _addExpTransaction.AddExp(DBs.GameConfigDB.expPerPicture);

    public void FinishOnePicture() => finisher!.FinishPicture();

    public void OnSetExperimentVariationButton() => experimentVariationInputField.WithNumber(number =>
    {
        var experiment = CreateUseCase<IOverrideNormalExperiment>();
        // The question for a restart lies beneath the console.
        experiment.OnOverridingNormalExperiment.Join(CreateHandler<NormalExperimentOverrideSource, int, int>((_, _, _) => this.CloseConsole()));
        using (experiment as IDisposable) experiment.Override(NormalExperimentOverrideSource.DebugConsole, number);
    });

    public void SpendAllPremiumCurrency()
    {
        using var coins = CreateUseCase<ICoinAmount>();
        using var reduce = CreateUseCase<IReduceCoins>();
        reduce.Reduce(coins.Amount, "DebugConsoleSpendAll");
    }

    public void PremiumCurrencyTransaction(int amount)
    {
        if (amount == 0) return;

        using var add = CreateUseCase<IAddCoins>();
        add.Add(amount, "DebugConsoleAdd");
    }

    public void OnOpenDebugOverlayButton() => TryInitDebugOverlay().OpenPanel();

    public void OnPinConsoleLogButton() => TryInitDebugOverlay().FlipDockedConsole();

    public void OnPinOverlayProfilerButton() => TryInitDebugOverlay().FlipDockedProfiler();

    public void OnPinFpsOverlayButton()
    {
        var wasShown = spawnedFpsOverlay != null;
        Destroy(spawnedFpsOverlay);
        spawnedFpsOverlay = wasShown ? null : fpsOverlayTemplate.Instantiate(GetInParents<DebugConsoleCanvas>(includeInactive: true)!.Node);
    }

    /// <summary>The task returns at once, so nothing hangs. F9 does.</summary>
    public void ForceANRAndroid()
    {
        if (!Device.IsEditor) CommonHelper_Android.Instance!.Context.Call("runOnUiThread", static () => { });
    }

    public void DailyLoginRewardResetSavedRewards() => Preferences.Remove("DailyLoginRewardPopupCurrentWeeklyRewards");

    public void DailyLoginRewardSetLastClaimedDateToYesterday()
    {
        var lastClaimed = new PrefsValue<string>("DailyLoginRewardPopupLastClaimedDate", "");
        if (lastClaimed.HasData) OVL.Debug("DailyLoginReward Last claimed date before set: " + lastClaimed.Value);
        lastClaimed.Value = GetDependency<IValidDateTimeProvider>().CurrentLocalDateTime.AddDays(-1).ToString(CultureInfo.InvariantCulture);
        OVL.Debug("DailyLoginReward Last claimed date set to: " + lastClaimed.Value);
    }

    public void DailyLoginRewardSetAlreadyClaimedRewardsInWeek() => dailyLoginRewardAlreadyClaimedDayWeekCount.WithNumber(days =>
    {
        var claimed = new PrefsValue<int>("DailyLoginRewardPopupAlreadyClaimedRewardsInWeek", 0);
        OVL.Debug($"DailyLoginReward Claimed rewards in week before set: {claimed.Value}");
        claimed.Value = days;
        OVL.Debug($"DailyLoginReward Claimed rewards in week after set: {claimed.Value}");
    });

    public void HandlerForceTabletDetection(bool isOn) => _forceTabletDetection.Value = isOn;

    public void HandlerShowIds(bool isOn)
    {
        _showIds.Value = isOn;
        ReloadScene();
    }

    public void HandleShowNotch(bool isShow) => ReloadScene();

    public void ReloadScene() => GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: false);

    protected override void OnStart()
    {
        finisher = UsingObjectScope(() => new PictureFinisher());
        _forceTabletDetection = new("ForceTabletDetection", false);
        _showIds = new("ShowIdsOfAllItemsAndCollections", false);
        forceTabletDetectionToggle.SetSilently(_forceTabletDetection.Value);
        showIdsToggle.SetSilently(_showIds.Value);
        forceTabletDetectionToggle.Changed.AddListener(HandlerForceTabletDetection);
        showIdsToggle.Changed.AddListener(HandlerShowIds);
        showNotchToggle.Changed.AddListener(HandleShowNotch);
    }

    private static DebugOverlay TryInitDebugOverlay() => DebugOverlay.FindOrStart();

    private void ClearAndQuit(PersistentDataCleaner cleaner) => Async.Run(async () =>
    {
        quitTimer.QuitAfter(SecondsToQuit);
        _playerDataManager.ClearData();
        // With the preferences goes the version that the save has to name. Without it the cloud would send the old record back.
        await Async.WaitForAny(_cloudManager.Save(), Async.Delay(LongestWaitForCloud));
        cleaner.Clear();
    });

    private void CompleteAndReload(IEnumerable<IPlayableContentCollection> collections)
    {
        finisher!.FinishLocked(collections);
        ReloadScene();
    }
}
