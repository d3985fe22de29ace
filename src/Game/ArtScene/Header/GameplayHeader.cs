using Orvane.Engine;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.ArtScene;

/// <summary>Ties the header's progress and level to the open art.</summary>
public sealed class GameplayHeader : OrvaneObject
{
    [Inject] private readonly HeaderViewConfig _config;
    [AutoDispose] private CloudDataExpViewRefresher? _cloudRefresher;
    private UIArtProgressBarController _progressBar = null!;
    private GameplayExpViewFacade? _expViewFacade;

    /// <param name="playerLevel">None in a game without experience.</param>
    public void Initialize(
        IProgressInfoProvider progressInfoProvider, IGameExpCalculator calculator, ICurrentGameplayExpSaver expSaver,
        UIArtProgressBarController progressBar, Node? playerLevel)
    {
        _progressBar = progressBar;
        progressInfoProvider.OnProgressChanged += CreateHandler<float>(_ => progressBar.TryRefreshVisual());
        progressBar.Initialize(progressInfoProvider);
        if (playerLevel is not { IsActiveSelf: true }) return;

        var stars = playerLevel.Get<StarAnimationController>()!;
        stars.Initialize();
        var information = new ExpInformationProvider(progressInfoProvider, calculator, expSaver);
        var facade = _expViewFacade = new GameplayExpViewFacade(information, playerLevel.Get<GameplayProgressView>()!, stars, _config.GameplayExpAnimAvailable);
        _cloudRefresher = new CloudDataExpViewRefresher(facade);
        // No reward moment need follow the last stroke.
        progressInfoProvider.OnArtFinish += CreateHandler(() => facade.RefreshView(information.GetFreshExpViewData()));
    }

    public FinishedArtAction GetFinishedArtAction() => _progressBar.GetFinishedArtAction();

    public IReward? GetExpReward() => _expViewFacade;
}

/// <summary>Shows experience that has come from the cloud, without waiting for a reward moment.</summary>
public sealed class CloudDataExpViewRefresher : OrvaneObject
{
    [Inject] private readonly ICloudStatus _cloudStatus = null!;

    public CloudDataExpViewRefresher(GameplayExpViewFacade facade) => _cloudStatus.OnCloudDataChanged += CreateHandler(facade.RefreshAfterProgressLoaded);
}
