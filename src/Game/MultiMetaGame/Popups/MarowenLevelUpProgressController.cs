using Orvane.BusinessLogic;
using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>What the bar of an event shows.</summary>
public readonly record struct EventCommonInfo(int Level, int NextLevelThreshold, float NormalMarowenProgress, bool IsEventFinished)
{
    public EventCommonInfo(int level, MarowenJourneyEventInfo info)
        : this(level, info.LotusAmountForNextLevel, info.LotusAmount, info.IsFinished) { }
}

public interface IMarowenLevelUpProgressComponent : IJourneyPopupComponent<IMarowenLevelUpProgressController>;

public interface IMarowenLevelUpProgressController
{
    OrvaneEventSource OnHelpRequested { get; set; }
    OrvaneEventSource OnLevelUpRequested { get; set; }
    OrvaneEventSource OnNextRequested { get; set; }

    Task ShowPopup(EventCommonInfo eventCommonInfo, MultiMetaGameSources levelsSources, Sprite? nextActiveImage, List<BadgeViewElement> badgeViewElements);

    /// <summary>Ends the wait. The popup stays, below those that follow, until the controller is disposed.</summary>
    void Close();
}

[AutoRegisterComponent]
public sealed class MarowenLevelUpProgressComponent()
    : JourneyPopupComponent<IMarowenLevelUpView, IMarowenLevelUpProgressController>(view => new MarowenLevelUpProgressController(view)),
        IMarowenLevelUpProgressComponent;

public sealed class MarowenLevelUpProgressController(IMarowenLevelUpView view)
    : JourneyPopupController<IMarowenLevelUpView>(view), IMarowenLevelUpProgressController
{
    [Inject] private readonly IAnimationSinkRegister _animationSinkRegister = null!;
    private AsyncTrigger? _trigger;

    public OrvaneEventSource OnHelpRequested { get; set; } = new();
    public OrvaneEventSource OnLevelUpRequested { get; set; } = new();
    public OrvaneEventSource OnNextRequested { get; set; } = new();

    public Task ShowPopup(
        EventCommonInfo eventCommonInfo, MultiMetaGameSources levelsSources, Sprite? nextActiveImage, List<BadgeViewElement> badgeViewElements)
    {
        _animationSinkRegister.RegisterAnimationSink(ResourceType.LOTUSES, _view.LotusAnimationSink);
        _view.Initialize(eventCommonInfo, levelsSources, nextActiveImage, badgeViewElements, hideNextButton: false);
        _trigger = new AsyncTrigger();
        _view.OnNextButtonClicked += CreateHandler(OnNextRequested);
        _view.OnLevelUpButtonClicked += CreateHandler(OnLevelUpRequested);
        _view.OnHelpButtonClicked += CreateHandler(OnHelpRequested);
        return Async.WaitFor(_trigger);
    }

    public void Close() => _trigger?.Invoke();

    protected override void OnDispose()
    {
        _animationSinkRegister.UnregisterAnimationSink(ResourceType.LOTUSES, _view.LotusAnimationSink);
        base.OnDispose();
    }
}
