using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>Tells of the head start that follows an event which has run out. It grants nothing: the backend begins the next event with it.</summary>
public interface IMultiMetaGameTimeoutUseCase : IDisposable
{
    Task ShowTimeoutPopup();
}

public interface IMultiMetaGameTimeoutComponent : IJourneyPopupComponent<IMultiMetaGameTimeoutController>;

public interface IMultiMetaGameTimeoutController
{
    Vector2 LotusPosition { get; }

    /// <returns>Whether the player pressed the button.</returns>
    Task<bool> ShowPopup(int pointsToHelp);
}

public interface IMultiMetaGameTimeoutView : IJourneyPopupView
{
    OrvaneEventSource<bool, Vector2> OnClaimButtonClicked { get; set; }

    void Initialize(int pointsToHelp);
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameTimeoutUseCase : OrvaneUseCase, IMultiMetaGameTimeoutUseCase
{
    public async Task ShowTimeoutPopup()
    {
        var listener = GetDependency<IMultiMetaGameTimeoutListener>();
        using var eventInfo = CreateUseCase<IMultiMetaGameEventInfoProvider>();
        if (!GetDependency<IMultiMetaGameFailedEventInfoProvider>().GetFailedEventPointsBonus(eventInfo.GetEventInfo().CurrentLevel).TryGetValue(out var points))
        {
            OVL.Info("No info about bonus points, popup skipped");
            return;
        }

        using var component = CreateComponent<IMultiMetaGameTimeoutComponent>();
        listener.OnTimeoutPopupShowedEvent();
        listener.OnTimeoutPopupClosedWithBonusEvent(await Async.WaitFor(component.Controller.ShowPopup(points)), points);
    }
}

[AutoRegisterComponent]
public sealed class MultiMetaGameTimeoutComponent()
    : JourneyPopupComponent<IMultiMetaGameTimeoutView, IMultiMetaGameTimeoutController>(view => new MultiMetaGameTimeoutController(view)),
        IMultiMetaGameTimeoutComponent;

public sealed class MultiMetaGameTimeoutController(IMultiMetaGameTimeoutView view)
    : JourneyPopupController<IMultiMetaGameTimeoutView>(view), IMultiMetaGameTimeoutController
{
    public Vector2 LotusPosition { get; private set; }

    public async Task<bool> ShowPopup(int pointsToHelp)
    {
        _view.Initialize(pointsToHelp);
        (var isClaimed, LotusPosition) = await Async.WaitFor(_view.OnClaimButtonClicked);
        return isClaimed;
    }
}

[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameTimeoutPopup))]
public sealed class MultiMetaGameTimeoutPopup : JourneyPopupView, IMultiMetaGameTimeoutView
{
    [Field] private Text _pointsToHelpText = null!;
    [Field] private Button _claimButton = null!;
    [Field] private Node _pointsToHelpRectangle = null!;

    public OrvaneEventSource<bool, Vector2> OnClaimButtonClicked { get; set; } = new();

    public void Initialize(int pointsToHelp)
    {
        _pointsToHelpText.Content = pointsToHelp.AsText();
        _ = ReportPress(_claimButton, isPressed => OnClaimButtonClicked.Invoke(isPressed, PositionOf(_pointsToHelpRectangle)));
    }
}
