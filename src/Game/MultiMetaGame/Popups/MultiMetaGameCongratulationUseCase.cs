using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>Celebrates a full bar, before its event is claimed: the next badge takes the place of the present one.</summary>
public interface IMultiMetaGameCongratulationUseCase : IDisposable
{
    Task ShowCongratulationPopup();
}

public interface IMultiMetaGameCongratulationComponent : IJourneyPopupComponent<IMultiMetaGameCongratulationController>;

public interface IMultiMetaGameCongratulationController
{
    Task ShowPopup(Sprite? currentBadge, Sprite? nextBadge, Color currentLevelColor, Color nextLevelColor);
}

public interface IMultiMetaGameCongratulationView : IJourneyPopupView
{
    void InitializeView(Sprite? currentBadge, Sprite? nextBadge, Color currentLevelColor, Color nextLevelColor);
    Task WaitForLevelUpClick();
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameCongratulationUseCase : OrvaneUseCase, IMultiMetaGameCongratulationUseCase
{
    [AutoDispose] private readonly IMultiMetaGameEventInfoProvider _multiMetaGameEventEventInfo;
    [Inject] private readonly ILevelsInfoProvider _levelSourcesProvider = null!;

    public MultiMetaGameCongratulationUseCase() => _multiMetaGameEventEventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();

    public async Task ShowCongratulationPopup()
    {
        if (!_multiMetaGameEventEventInfo.IsMultiMetaGameAvailable()) return;

        var level = _multiMetaGameEventEventInfo.GetEventInfo().CurrentLevel;
        var allSources = await Async.WaitFor(_levelSourcesProvider.GetSourcesForAllLevelAsync());
        var (current, next) = (allSources.ForLevel(level), allSources.AfterLevel(level));
        using var component = CreateComponent<IMultiMetaGameCongratulationComponent>();
        await Async.WaitFor(component.Controller.ShowPopup(current.ActiveImage, next.ActiveImage, current.TextColor, next.TextColor));
    }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameCongratulationComponent()
    : JourneyPopupComponent<IMultiMetaGameCongratulationView, IMultiMetaGameCongratulationController>(
        view => new MultiMetaGameCongratulationController(view)), IMultiMetaGameCongratulationComponent;

public sealed class MultiMetaGameCongratulationController(IMultiMetaGameCongratulationView view)
    : JourneyPopupController<IMultiMetaGameCongratulationView>(view), IMultiMetaGameCongratulationController
{
    public Task ShowPopup(Sprite? currentBadge, Sprite? nextBadge, Color currentLevelColor, Color nextLevelColor)
    {
        _view.InitializeView(currentBadge, nextBadge, currentLevelColor, nextLevelColor);
        return _view.WaitForLevelUpClick();
    }
}

[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameCongratulationPopup))]
public sealed class MultiMetaGameCongratulationPopup : JourneyPopupView, IMultiMetaGameCongratulationView
{
    private const float Step = 0.5f;
    private const float SecondsPerTurn = 20;

    [Field] private Image _currentBadgeIcon = null!;
    [Field] private Image _nextBadgeIcon = null!;
    [Field] private Rectangle _nextBadgeIconTransform = null!;
    [Field] private Group _sliderCanvasGroup = null!;
    [Field] private Slider _slider = null!;
    [Field] private Button _levelUpButton = null!;
    [Field] private Image _sliderOutline = null!;
    [Field] private Group _raysCanvasGroup = null!;
    private Tween? _rotate;

    public void InitializeView(Sprite? currentBadge, Sprite? nextBadge, Color currentLevelColor, Color nextLevelColor)
    {
        _slider.Fill!.Get<Image>()!.Color = _sliderOutline.Color = currentLevelColor;
        var rays = _raysCanvasGroup.Get<Image>()!;
        rays.Color = nextLevelColor with { A = rays.Alpha };
        _levelUpButton.Node.LocalScale = Vector3.Zero;
        (_currentBadgeIcon.Sprite, _nextBadgeIcon.Sprite) = (currentBadge, nextBadge);
        _slider.TweenValue(100, Step).Ease(Easing.InQuart).OnEnd(() =>
        {
            _nextBadgeIconTransform.Get<BadgeBumpAnimation>()!.RunAnimation(FadeBar);
            _levelUpButton.Node.TweenScale(1, Step).Ease(Easing.OutBack).Delay(Step);
        });
    }

    public Task WaitForLevelUpClick() => WaitForPress(_levelUpButton);

    public override void ClosePopup()
    {
        _rotate?.Kill();
        base.ClosePopup();
    }

    private void FadeBar() => _sliderCanvasGroup.TweenAlpha(0, Step).Ease(Easing.Linear).Unscaled().OnEnd(CenterNextBadge);

    private void CenterNextBadge()
    {
        _nextBadgeIconTransform.TweenAnchoredPosition(Vector2.Zero, Step).Ease(Easing.OutBack);
        _nextBadgeIconTransform.Node.TweenScale(1.3f, Step).OnEnd(() =>
        {
            _raysCanvasGroup.TweenAlpha(1, Step / 2);
            _rotate = _raysCanvasGroup.Node.TweenSpin(SecondsPerTurn);
        });
    }
}
