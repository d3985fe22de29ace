namespace Orvane.Gameplays.GridPainting;

public sealed class ColorsProvider(IDiamondContent content) : ICommonColorsProvider
{
    public List<Color> GetColors() => [.. content.UniqueColors.Where(color => color != content.TransparentColor)];
}

/// <summary>The grid games have no settings of their own.</summary>
[AutoRegisterUseCase]
public sealed class GameplaySettingsOptionsProvider : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    public IEnumerable<ISettingsOption> GameplaySettingsOptions { get; } = [];
}

[AutoRegisterUseCase]
public sealed class AdjustBoardDimensionsUseCase : OrvaneUseCase, IAdjustBoardDimensionsUseCase
{
    public void AdjustToRect(Camera camera, Rect rect) =>
        GetDependency<IInteractableAreaAdjust>().FitToSafeArea(GetDependency<IGridPaintingScrollManager>().UpdateSaveArea(rect));
}
