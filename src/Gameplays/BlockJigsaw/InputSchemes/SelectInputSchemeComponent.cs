namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>The popup that asks for one hand or two. It is open for as long as the component lives.</summary>
public interface ISelectInputSchemeComponent : IDisposable
{
    ISelectInputSchemeController Controller { get; }
}

public interface ISelectInputSchemeController : IDisposable
{
    /// <summary>Without a current scheme there is no way round choosing.</summary>
    Task<GameplayInputScheme> ShowSelectInputSchemeScreen(GameplayInputScheme current);
}

public interface ISelectInputSchemeView
{
    /// <summary>True for one hand.</summary>
    OrvaneEventSource<bool> OnInputSchemeSelected { get; set; }

    void Initialize(bool isCloseButtonDisabled, bool isOneHandActive);
    void ClosePopup();
}

[AutoRegisterComponent]
public sealed class SelectInputSchemeComponent : OrvaneComponent, ISelectInputSchemeComponent
{
    public SelectInputSchemeComponent() => Controller = new SelectInputSchemeController(
        GetDependency<IViewPopupProvider>().GetPopupSync<ISelectInputSchemeView>()
            ?? throw new InvalidOperationException("The choice of hands could not be shown."));

    [AutoDispose] public ISelectInputSchemeController Controller { get; }
}

public sealed class SelectInputSchemeController(ISelectInputSchemeView view) : OrvaneObject, ISelectInputSchemeController
{
    public async Task<GameplayInputScheme> ShowSelectInputSchemeScreen(GameplayInputScheme current)
    {
        view.Initialize(isCloseButtonDisabled: current == GameplayInputScheme.Undefined, isOneHandActive: current == GameplayInputScheme.OneHanded);
        return await Async.WaitFor(view.OnInputSchemeSelected) ? GameplayInputScheme.OneHanded : GameplayInputScheme.TwoHanded;
    }

    protected override void OnDispose()
    {
        view.ClosePopup();
        base.OnDispose();
    }
}

[AutoRegisterPopupView(nameof(PopupType.ChooseInputSchemePopup))]
public sealed class SelectInputSchemeView : UIPopupView, ISelectInputSchemeView
{
    [Field] private ToggleGroup toggleGroup = null!;
    [Field] private Toggle oneHandedToggle = null!;
    [Field] private Toggle twoHandedToggle = null!;
    [Field] private Button closeButton = null!;
    private bool _isOneHandActive;

    public OrvaneEventSource<bool> OnInputSchemeSelected { get; set; } = new();

    public void Initialize(bool isCloseButtonDisabled, bool isOneHandActive)
    {
        _isOneHandActive = isOneHandActive;
        closeButton.Node.SetActive(!isCloseButtonDisabled);
        if (!isCloseButtonDisabled) (isOneHandActive ? oneHandedToggle : twoHandedToggle).SetSilently(true);
        toggleGroup.AllowsNone = isCloseButtonDisabled;
    }

    public void ClosePopup()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    protected override void OnWake()
    {
        base.OnWake();
        closeButton.Clicked.AddListener(() => OnInputSchemeSelected.Invoke(_isOneHandActive));
        foreach (var toggle in (Toggle[])[oneHandedToggle, twoHandedToggle])
            toggle.Changed.AddListener(isOn =>
            {
                if (isOn) OnInputSchemeSelected.Invoke(toggle == oneHandedToggle);
            });
    }
}
