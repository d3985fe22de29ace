using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

public sealed class ColorsProvider(IDiamondContent content) : ICommonColorsProvider
{
    public List<Color> GetColors() => [.. content.UniqueColors.Where(color => color != content.TransparentColor)];

    /// <summary>The threads that the player can choose, each with the slot of its symbol.</summary>
    public static List<DMCSymbolColor> GetColorsWithIndexes(IEnumerable<DMCColor> palette) =>
    [
        .. from entry in palette.Index()
        where !entry.Item.IsTransparent
        let color = entry.Item.CurrentColor
        select new DMCSymbolColor(color, entry.Item.Id, ColorTypeCategorisation.CategoriseColor(color) == Color.Black, entry.Index),
    ];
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
