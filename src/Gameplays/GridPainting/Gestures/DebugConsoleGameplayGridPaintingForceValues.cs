namespace Orvane.Gameplays.GridPainting;

/// <summary>The developers' panel: paint any colour, with a broader finger, or a whole colour at once.</summary>
public sealed class DebugConsoleGameplayGridPaintingForceValues : OrvaneSceneObject
{
    private const int MIN_FINGER_RADIUS_MULTIPLIER = 1;
    private const int MAX_FINGER_RADIUS_MULTIPLIER = 50;

    [Inject] private readonly IOpenedSceneInfo _openedSceneInfo = null!;
    [Inject] private readonly DeveloperModeServiceConfig _developerModeConfig;
    [Field] private Text finishAnyColorDiamondsButtonText = null!;
    [Field] private Text fingerRadiusMultiplierText = null!;
    [Field] private Node warningText = null!;
    [Field] private Group buttons = null!;
    private readonly DragPaintingImplementationSwapper _implementationSwapper = new();

    public static bool DoesSelectedColorMatter { get; private set; } = true;
    public static int FingerRadiusMultiplier { get; private set; } = 1;

    public void ToggleDoesSelectedColorMatter() => Set(!DoesSelectedColorMatter, FingerRadiusMultiplier);

    public void IncreaseFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, FingerRadiusMultiplier + 1);

    public void DecreaseFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, FingerRadiusMultiplier - 1);

    public void ResetFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, 1);

    public void OnFinishAllSelected() => GetDependency<IColorProgressSimulator>().SimulateSelectedColor();

    protected override void OnStart() => _implementationSwapper.Initialize();

    protected override void OnEnabled() => RefreshUI();

    private void Set(bool doesColorMatter, int multiplier)
    {
        DoesSelectedColorMatter = doesColorMatter;
        FingerRadiusMultiplier = Math.Clamp(multiplier, MIN_FINGER_RADIUS_MULTIPLIER, MAX_FINGER_RADIUS_MULTIPLIER);
        RefreshUI();
        _implementationSwapper.UpdateImplementation(DoesSelectedColorMatter, FingerRadiusMultiplier);
    }

    private void RefreshUI()
    {
        var isUsable = _openedSceneInfo is { IsGameplayActive: true } && _developerModeConfig.IsDiamondGameplay;
        (buttons.IsInteractable, buttons.Alpha) = (isUsable, isUsable ? 1 : 0.4f);
        warningText.SetActive(!isUsable);
        RefreshFinishAnyColorDiamondsButtonText();
        RefreshFingerRadiusMultiplierText();
    }

    private void RefreshFinishAnyColorDiamondsButtonText() =>
        finishAnyColorDiamondsButtonText.Content = DoesSelectedColorMatter ? "Finish Any Color: OFF" : "Finish Any Color: ON";

    private void RefreshFingerRadiusMultiplierText() =>
        fingerRadiusMultiplierText.Content = string.Format("Finger Radius: x{0}{1}", FingerRadiusMultiplier, FingerRadiusMultiplier == 1 ? "(Default)" : "");
}

/// <summary>Serves the developers' way of painting from the next drag on, while their values are not the usual ones.</summary>
public sealed class DragPaintingImplementationSwapper
{
    private bool _isDeveloperModeActive;

    public static bool ShouldUseDeveloperMode(bool doesSelectedColorMatter, int fingerRadiusMultiplier) =>
        !doesSelectedColorMatter || fingerRadiusMultiplier != 1;

    public void Initialize() => UpdateImplementation(
        DebugConsoleGameplayGridPaintingForceValues.DoesSelectedColorMatter, DebugConsoleGameplayGridPaintingForceValues.FingerRadiusMultiplier);

    public void UpdateImplementation(bool doesSelectedColorMatter, int fingerRadiusMultiplier)
    {
        if (ShouldUseDeveloperMode(doesSelectedColorMatter, fingerRadiusMultiplier) == _isDeveloperModeActive) return;
        if (_isDeveloperModeActive) SwitchToProductionMode();
        else SwitchToDeveloperMode();
    }

    private void SwitchToDeveloperMode() => Serve(typeof(DragPaintingUseCaseDeveloperMode), "[DragPainting] Switching to Developer Mode implementation");

    private void SwitchToProductionMode() => Serve(typeof(DragPaintingUseCase), "[DragPainting] Switching to Production Mode implementation");

    private void Serve(Type implementation, string message)
    {
        Log.Plain(message);
        var useCases = Orl.Get<IUseCaseProvider>()!;
        useCases.UnregisterUseCase(typeof(IDragPaintingUseCase));
        useCases.RegisterUseCase(typeof(IDragPaintingUseCase), implementation);
        _isDeveloperModeActive = implementation != typeof(DragPaintingUseCase);
    }
}

public sealed class DragPaintingUseCaseDeveloperMode : DragPaintingUseCase
{
    protected override int RadiusMultiplier => DebugConsoleGameplayGridPaintingForceValues.FingerRadiusMultiplier;

    protected override bool Fits(Cell cell) => !DebugConsoleGameplayGridPaintingForceValues.DoesSelectedColorMatter || base.Fits(cell);
}
