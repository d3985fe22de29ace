namespace Orvane.Gameplays.GridPainting;

/// <summary>The popup that tells of painting by a stroke; it is open as long as this lives.</summary>
public interface ISwipeTutorialComponent : IDisposable
{
    ISwipeTutorialController Controller { get; }
}

public interface ISwipeTutorialController
{
    /// <summary>Ends when the player has read it.</summary>
    Task Run();
}

public interface ISwipeTutorialView : IDisposable
{
    OrvaneEventSource OnOkButtonClicked { get; set; }

    void Setup();
}

[AutoRegisterComponent]
public sealed class SwipeTutorialComponent : OrvaneComponent, ISwipeTutorialComponent
{
    [AutoDispose] private readonly ISwipeTutorialView _view;

    public SwipeTutorialComponent()
    {
        _view = GetDependency<IViewPopupProvider>().GetPopupSync<ISwipeTutorialView>()
            ?? throw new InvalidOperationException("The lesson on strokes cannot be shown.");
        Controller = new SwipeTutorialController(_view);
    }

    [AutoDispose] public ISwipeTutorialController Controller { get; }
}

public sealed class SwipeTutorialController(ISwipeTutorialView view) : OrvaneObject, ISwipeTutorialController
{
    public Task Run()
    {
        view.Setup();
        return Async.WaitFor(view.OnOkButtonClicked);
    }
}

[AutoRegisterPopupView(nameof(PopupType.SwipeTutorialGridPaintingPopup))]
public sealed class SwipeTutorialGridPaintingPopup : UIPopupView, ISwipeTutorialView
{
    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();

    /// <summary>Closing it in another way counts as its button.</summary>
    public void Setup() => UIPopup.OnFullyClosedPopup += CreateHandler(OnOkButtonClicked.Invoke);

    /// <summary>It comes between two clicks: one that was meant for the next cell must not close it unseen.</summary>
    public void OnNextButton()
    {
        if (!Node.Get<BackButtonSupport>()!.IsHeldBack) OnOkButtonClicked.Invoke();
    }

    public override void Dispose()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }
}
