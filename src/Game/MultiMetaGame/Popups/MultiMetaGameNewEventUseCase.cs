using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

/// <summary>Shows that an event has begun, and how many lotuses came along from the last.</summary>
public interface IMultiMetaGameNewEventUseCase : IDisposable
{
    Task ShowNewEventPopup(int excessPoints);
}

public interface IMultiMetaGameNewEventComponent : IJourneyPopupComponent<IMultiMetaGameNewEventController>;

public interface IMultiMetaGameNewEventController
{
    Task ShowPopup(Sprite? currentBadge, int excessPoints);
}

public interface IMultiMetaGameNewEventView : IJourneyPopupView
{
    IResourceAnimationSink ResourceAnimationSink { get; }

    void InitializeView(Sprite? currentBadge, bool showExcessPoints, int excessPoints);
    Task StartPlayingClicked();
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameNewEventUseCase : OrvaneUseCase, IMultiMetaGameNewEventUseCase
{
    [AutoDispose] private readonly IMultiMetaGameEventInfoProvider _marowenEventInfo;
    [Inject] private readonly ILevelsInfoProvider _levelsInfoProvider = null!;

    public MultiMetaGameNewEventUseCase() => _marowenEventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();

    public async Task ShowNewEventPopup(int excessPoints)
    {
        if (!_marowenEventInfo.IsMultiMetaGameAvailable() || _marowenEventInfo.GetEventInfo() is not { JourneyEventInfo.HasValue: true } info) return;

        var listener = GetDependency<IMultiMetaGameNewEventPopupListener>();
        using var component = UsingObjectScope(CreateComponent<IMultiMetaGameNewEventComponent>);
        listener.OnNewEventPopupShownEvent();
        await Async.WaitFor(component.Controller.ShowPopup(_levelsInfoProvider.GetSources(info.CurrentLevel).ActiveImage, excessPoints));
        listener.OnNewEventPopupClosedEvent();
    }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameNewEventComponent()
    : JourneyPopupComponent<IMultiMetaGameNewEventView, IMultiMetaGameNewEventController>(view => new MultiMetaGameNewEventController(view)),
        IMultiMetaGameNewEventComponent;

public sealed class MultiMetaGameNewEventController(IMultiMetaGameNewEventView view)
    : JourneyPopupController<IMultiMetaGameNewEventView>(view), IMultiMetaGameNewEventController
{
    [Inject] private readonly IAnimationSinkRegister _animationSinkRegister = null!;
    private readonly IResourceAnimationSink sink = view.ResourceAnimationSink;

    public Task ShowPopup(Sprite? currentBadge, int excessPoints)
    {
        _animationSinkRegister.RegisterAnimationSink(ResourceType.LOTUSES, sink);
        _view.InitializeView(currentBadge, excessPoints > 0, excessPoints);
        return _view.StartPlayingClicked();
    }

    protected override void OnDispose()
    {
        _animationSinkRegister.UnregisterAnimationSink(ResourceType.LOTUSES, sink);
        base.OnDispose();
    }
}

[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameNewEventPopup))]
public sealed class MultiMetaGameNewEventPopup : JourneyPopupView, IMultiMetaGameNewEventView
{
    private const string EXCESS_POINTS_TEXT_KEY = "MultiMetaGame/NEW_EVENT_START_POPUP_BOTTOM_TEXT";

    [Field] private Image _currentBadgeIcon = null!;
    [Field] private Text _excessPointsForNextLevelText = null!;
    [Field] private Button _startPlayingButton = null!;
    [Field] private List<Image> _shinings = [];
    private bool _isShiningAnim;

    public IResourceAnimationSink ResourceAnimationSink => _currentBadgeIcon.Get<IResourceAnimationSink>()!;

    public void InitializeView(Sprite? currentBadge, bool showExcessPoints, int excessPoints)
    {
        _currentBadgeIcon.Sprite = currentBadge;
        _excessPointsForNextLevelText.Node.SetActive(showExcessPoints);
        _excessPointsForNextLevelText.Content = "<sprite=0> " + Translate(EXCESS_POINTS_TEXT_KEY, excessPoints);
        _isShiningAnim = true;
        Sparkles.Twinkle(_shinings, Node, () => _isShiningAnim);
    }

    public Task StartPlayingClicked() => WaitForPress(_startPlayingButton);

    public override void ClosePopup()
    {
        _isShiningAnim = false;
        base.ClosePopup();
    }
}
