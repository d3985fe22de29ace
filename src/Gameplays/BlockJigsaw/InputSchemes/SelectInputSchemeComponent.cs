namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>The popup that asks for one hand or two. It is open for as long as the component lives.</summary>
public interface ISelectInputSchemeComponent : IDisposable
{
    ISelectInputSchemeController Controller { get; }
}

public interface ISelectInputSchemeController : IDisposable
{
    /// <summary>Whoever closes the popup keeps the current one, or puts the question off.</summary>
    Task<GameplayInputScheme> ShowSelectInputSchemeScreen(GameplayInputScheme current);
}

public interface ISelectInputSchemeView
{
    OrvaneEventSource<GameplayInputScheme> OnInputSchemeSelected { get; set; }

    void Initialize(GameplayInputScheme current);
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
        view.Initialize(current);
        return await Async.WaitFor(view.OnInputSchemeSelected);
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
    [Field] private Toggle oneHandedToggle = null!;
    [Field] private Toggle twoHandedToggle = null!;
    [Field] private Button closeButton = null!;
    private GameplayInputScheme current;

    public OrvaneEventSource<GameplayInputScheme> OnInputSchemeSelected { get; set; } = new();

    public void Initialize(GameplayInputScheme current)
    {
        this.current = current;
        if (current != GameplayInputScheme.Undefined) (current == GameplayInputScheme.OneHanded ? oneHandedToggle : twoHandedToggle).SetSilently(true);
    }

    public void ClosePopup()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    protected override void OnWake()
    {
        base.OnWake();
        closeButton.Clicked.AddListener(() => OnInputSchemeSelected.Invoke(current));
        // Also after a tap beside the popup.
        GenericComponent.OnFullyClosedPopup += CreateHandler(() => OnInputSchemeSelected.Invoke(current));
        Answer(oneHandedToggle, twoHandedToggle, GameplayInputScheme.OneHanded);
        Answer(twoHandedToggle, oneHandedToggle, GameplayInputScheme.TwoHanded);

        void Answer(Toggle toggle, Toggle other, GameplayInputScheme scheme) => toggle.Changed.AddListener(_ =>
        {
            if (other.IsOn) return;

            // A tap on the chosen one keeps it.
            toggle.SetSilently(true);
            OnInputSchemeSelected.Invoke(scheme);
        });
    }
}
