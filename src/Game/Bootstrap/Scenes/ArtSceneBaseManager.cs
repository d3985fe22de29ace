using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Bootstrap;

/// <summary>Builds the scene around a gameplay, and closes it behind the loading screen.</summary>
public class ArtSceneBaseManager : OrvaneSceneObject
{
    private static readonly VisualElement[] closingScreen =
        [VisualElement.LoadingTextWithMovingIndicator, VisualElement.Picture, VisualElement.Tooltip];

    [Field] private ArtSceneBuilderBase artSceneBuilder = null!;

    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly IArtScene _artScene = null!;
    [Inject] private readonly ILoadingScreenManager _loadingScreenManager = null!;
    [Inject] private readonly LoadingScreenConfig _loadingScreenConfig = null!;

    private IArtSceneDirector _director = null!;

    public void Initialize(
        IArtSceneDirector director,
        IPlayableContentItem playableContentItem,
        Action onInitializationEnd,
        bool allowMultiTouch,
        IGameplayBuilder gameplayBuilder,
        IGameplayRunner gameplayRunner,
        GameplayType gameplayType)
    {
        _director = director;
        Input.AllowsSeveralTouches = allowMultiTouch;
        _coreTransactionsManager.UpdateLastOpenTime(playableContentItem, _clock.UtcTime);
        artSceneBuilder.Initialize(
            playableContentItem, [onInitializationEnd, OnInitializationEnd], gameplayType, CloseGameplay, gameplayBuilder, gameplayRunner);
        artSceneBuilder.Build();
        Milestones.PictureOpenSuccess.LogEvent();
    }

    public void BeforeUnload() => artSceneBuilder.BeforeUnload();

    private void OnInitializationEnd()
    {
        if (_loadingScreenConfig.HideLoadingScreenBeforeGameplayRun)
            _loadingScreenManager.HideWithAnimation(withUpdatePercentageProgress: false, LoadingScreenPriority.High);
        _artScene.OnInitialized.Invoke();
    }

    private void CloseGameplay(bool autoOpenNextGameplay, IPlayableContentItem? nextItem, Action? onReadyToClose)
    {
        GetDependency<IStopFpsMonitoring>().StopMonitoring();
        MainSceneFromArtSceneLoadingTimeReporter.Instance?.StartStopwatch();
        _loadingScreenManager.ShowWithAnimation(
            () =>
            {
                onReadyToClose?.Invoke();
                artSceneBuilder.BeforeCloseArtScene();
                if (autoOpenNextGameplay && nextItem is not null) _director.OpenNextArtScene(nextItem);
                else _director.BackToMainScene();
            },
            closingScreen,
            LoadingScreenPriority.High);
    }
}
