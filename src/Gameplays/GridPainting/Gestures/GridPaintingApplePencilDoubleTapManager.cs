using Orvane.Services.DeviceInfo;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Lets a double tap on the stylus find the next open cell.</summary>
public interface IGridPaintingApplePencilDoubleTapManager : IDisposable;

/// <inheritdoc cref="IGridPaintingApplePencilDoubleTapManager"/>
[AutoRegisterUseCase]
public sealed class GridPaintingApplePencilDoubleTapManager : OrvaneUseCase, IGridPaintingApplePencilDoubleTapManager
{
    [Inject] private readonly ApplePencilConfig _config;
    [Inject] private readonly IApplePencilActions _applePencilActions = null!;
    [Inject] private readonly IColorSelection _colorSelection = null!;

    public GridPaintingApplePencilDoubleTapManager()
    {
        using var support = CreateUseCase<IApplePencilSupportInfoProvider>();
        if (support.IsApplePencilGen2Supported() && _config.IsEnabled)
            _applePencilActions.AddActionOnDoubleTap(FocusToNextUnfinishedPlaceForCurrentColor, DoubleTapCustomAction.FocusToNearestShape);
    }

    protected override void OnDispose()
    {
        _applePencilActions.RemoveActionOnDoubleTap(FocusToNextUnfinishedPlaceForCurrentColor, DoubleTapCustomAction.FocusToNearestShape);
        base.OnDispose();
    }

    private void FocusToNextUnfinishedPlaceForCurrentColor() => GetDependency<IFocusCamera>().FocusOnClosestUnfinishedSpot(_colorSelection.SelectedColor);
}
