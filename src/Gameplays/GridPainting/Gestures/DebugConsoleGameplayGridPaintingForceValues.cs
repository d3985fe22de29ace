namespace Orvane.Gameplays.GridPainting;

/// <summary>The developers' panel: paint any colour, with a broader finger, or a whole colour at once.</summary>
public sealed class DebugConsoleGameplayGridPaintingForceValues : OrvaneSceneObject
{
    private const int MIN_FINGER_RADIUS_MULTIPLIER = 1;
    private const int MAX_FINGER_RADIUS_MULTIPLIER = 50;

    private static bool _isDeveloperModeActive;

    [Inject] private readonly IOpenedSceneInfo _openedSceneInfo = null!;
    [Inject] private readonly DeveloperModeServiceConfig _developerModeConfig;
    [Field] private Text finishAnyColorDiamondsButtonText = null!;
    [Field] private Text fingerRadiusMultiplierText = null!;
    [Field] private Node warningText = null!;
    [Field] private Group buttons = null!;

    public static bool DoesSelectedColorMatter { get; private set; } = true;
    public static int FingerRadiusMultiplier { get; private set; } = 1;

    public void ToggleDoesSelectedColorMatter() => Set(!DoesSelectedColorMatter, FingerRadiusMultiplier);

    public void IncreaseFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, FingerRadiusMultiplier + 1);

    public void DecreaseFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, FingerRadiusMultiplier - 1);

    public void ResetFingerRadiusMultiplier() => Set(DoesSelectedColorMatter, 1);

    public void OnFinishAllSelected() => GetDependency<IColorProgressSimulator>().SimulateSelectedColor();

    protected override void OnEnabled() => RefreshUI();

    private void Set(bool doesColorMatter, int multiplier)
    {
        DoesSelectedColorMatter = doesColorMatter;
        FingerRadiusMultiplier = Math.Clamp(multiplier, MIN_FINGER_RADIUS_MULTIPLIER, MAX_FINGER_RADIUS_MULTIPLIER);
        RefreshUI();
        UpdateImplementation();
    }

    private void RefreshUI()
    {
        var isUsable = _openedSceneInfo is { IsGameplayActive: true } && _developerModeConfig.IsDiamondGameplay;
        (buttons.IsInteractable, buttons.Alpha) = (isUsable, isUsable ? 1 : 0.4f);
        warningText.SetActive(!isUsable);
        finishAnyColorDiamondsButtonText.Content = DoesSelectedColorMatter ? "Finish Any Color: OFF" : "Finish Any Color: ON";
        fingerRadiusMultiplierText.Content = $"Finger Radius: x{FingerRadiusMultiplier}{(FingerRadiusMultiplier == 1 ? "(Default)" : "")}";
    }

    private void UpdateImplementation()
    {
        var isForced = !DoesSelectedColorMatter || FingerRadiusMultiplier != 1;
        if (isForced == _isDeveloperModeActive) return;
        _isDeveloperModeActive = isForced;
        OVL.Debug($"[DragPainting] Switching to {(isForced ? "Developer" : "Production")} Mode implementation");
        var useCases = GetDependency<IUseCaseProvider>();
        useCases.UnregisterUseCase(typeof(IDragPaintingUseCase));
        useCases.RegisterUseCase(typeof(IDragPaintingUseCase), isForced ? typeof(DragPaintingUseCaseDeveloperMode) : typeof(DragPaintingUseCase));
    }
}

public sealed class DragPaintingUseCaseDeveloperMode : DragPaintingUseCase
{
    protected override int RadiusMultiplier => DebugConsoleGameplayGridPaintingForceValues.FingerRadiusMultiplier;

    protected override bool Fits(Cell cell) => !DebugConsoleGameplayGridPaintingForceValues.DoesSelectedColorMatter || base.Fits(cell);
}
