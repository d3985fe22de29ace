using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;

namespace Orvane.UI;

/// <summary>The place below the header into which features put their bars.</summary>
public interface IHeaderSubBar
{
    void AddHeaderBar(IHeaderBarObject bar);

    /// <summary>Shows this bar and no other, until <see cref="HideSubBar"/>.</summary>
    void ShowSubBar(HeaderBarType type);

    void HideSubBar();
    void RemoveHeaderBar(HeaderBarType type);
    Group GetCanvasGroupToHide();
    float GetBarHeight();
}

/// <summary>Fills the header of the open scene with its elements, and makes its counters the places where gains fly to.</summary>
[AutoRegisterComponent]
public sealed class HeaderComponent : OrvaneComponent, IHeaderComponent, IHeaderSubBar
{
    [Inject] private readonly IAnimationSinkRegister _animationSinkRegister = null!;

    [AutoDispose] private readonly IHeaderController _controller = new HeaderController();
    private readonly Dictionary<HeaderUIElementsType, Node> _spawnedViewElements;
    private readonly Node _mainContentParent;
    [AutoDispose] private IMultiAppAccessUseCase? _appAccess;
    [AutoDispose] private GameplayHeader? _gameplayHeader;

    public HeaderComponent()
    {
        var config = GetConfig<HeaderViewConfig>();
        var view = GetDependency<IHeaderView>();
        _mainContentParent = view.MainContentParent;

        var spawner = new HeaderElementSpawner();
        var (left, right) = view.IsGameplayScene
            ? (config.UIElementsOnTheLeftForGameplay, config.UIElementsOnTheRightForGameplay)
            : (config.UIElementsOnTheLeftForMainScene, config.UIElementsOnTheRightForMainScene);
        _spawnedViewElements = spawner.SpawnElements(left, view.LeftElementParent).Concat(spawner.SpawnElements(right, view.RightElementParent)).ToDictionary();

        var levelView = _spawnedViewElements.GetValueOrDefault(HeaderUIElementsType.LevelWithExp) is { IsActiveSelf: true } level
            ? level.Get<IResourceAnimationSink>()
            : null;
        var coinView = Find<UIPremiumCurrency>(HeaderUIElementsType.PremiumShop);
        coinView?.SetArtSceneEnter(view.IsGameplayScene);
        using var creativesModeProvider = CreateUseCase<ICreativeModeProvider>();
        _controller.Initialize(view, levelView, coinView, creativesModeProvider.IsCreativesModeDisabled());

        if (_controller.CoinsAnimationSink is { } coins) _animationSinkRegister.RegisterAnimationSink(ResourceType.COINS, coins);
        _animationSinkRegister.RegisterAnimationSink(ResourceType.EXPERIENCE, _controller.ExperienceAnimationSink);
    }

    public void InitializeMainSceneHeader()
    {
        if (Find<UIPlayerLevelVisualController>(HeaderUIElementsType.LevelWithExp) is not { } level) return;

        level.SetClickable(true);
        level.OnSkuIconClicked += CreateHandler(LevelOnHeaderClicked);
    }

    public void InitializeGameplayHeader(IProgressInfoProvider progressInfoProvider, IGameExpCalculator calculator, ICurrentGameplayExpSaver expSaver)
    {
        var level = Find<UIPlayerLevelVisualController>(HeaderUIElementsType.LevelWithExp);
        level?.SetClickable(false);
        _gameplayHeader = UsingObjectScope(() => new GameplayHeader());
        _gameplayHeader.Initialize(progressInfoProvider, calculator, expSaver, Find<UIArtProgressBarController>(HeaderUIElementsType.ProgressArt)!, level?.Node);
    }

    public FinishedArtAction GetFinishedArtAction() => _gameplayHeader!.GetFinishedArtAction();

    public IReward? GetExpReward() => _gameplayHeader!.GetExpReward();

    public void DisableSettingsButton() => _spawnedViewElements[HeaderUIElementsType.Settings].SetActive(false);

    public void Show() => _controller.Show();

    public void Hide() => _controller.Hide();

    public void AddHeaderBar(IHeaderBarObject bar) => _controller.AddHeaderBar(bar);

    public void ShowSubBar(HeaderBarType type) => _controller.ShowBar(type);

    public void HideSubBar() => _controller.HideSubBar();

    public void RemoveHeaderBar(HeaderBarType type) => _controller.RemoveHeaderBar(type);

    public Group GetCanvasGroupToHide() => _controller.GetCanvasGroupToHide();

    public float GetBarHeight() => _controller.GetBarHeight();

    protected override void OnDispose()
    {
        if (_controller.CoinsAnimationSink is { } coins) _animationSinkRegister.UnregisterAnimationSink(ResourceType.COINS, coins);
        _animationSinkRegister.UnregisterAnimationSink(ResourceType.EXPERIENCE, _controller.ExperienceAnimationSink);
        base.OnDispose();
    }

    private T? Find<T>(HeaderUIElementsType type) where T : class => _spawnedViewElements.GetValueOrDefault(type)?.GetInChildren<T>(includeInactive: true);

    private void LevelOnHeaderClicked()
    {
        OVL.Info("Level on header clicked!");
        if (_appAccess is null) Async.Run(DisplayAppAccess);
        else CloseAppAccess();
    }

    private async Task DisplayAppAccess()
    {
        _appAccess = CreateUseCase<IMultiAppAccessUseCase>();
        await Async.WaitFor(_appAccess.DisplayAppAccessView(_mainContentParent));
        CloseAppAccess();
    }

    private void CloseAppAccess()
    {
        var appAccess = _appAccess;
        _appAccess = null;
        appAccess?.Dispose();
    }
}
