using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>A tick for each cell, or where that is kept for the stylus, for each change of colour.</summary>
public interface IGameplayHaptics : IDisposable
{
    void OnPieceFinished();

    void OnColorChanged();
}

/// <inheritdoc cref="IGameplayHaptics"/>
[AutoRegisterUseCase]
public sealed class GameplayHapticsUseCase : OrvaneUseCase, IGameplayHaptics
{
    [Inject] private readonly IHapticPlayer _hapticsPlayer = null!;
    [Inject] private readonly IPencilHaptics _pencilHaptics = null!;
    [Inject] private readonly GridPaintingGameplayConfig _config;
    [AutoDispose] private readonly IApplePencilDetector _applePencilDetector;
    private bool _hadFirstColorSelection;

    public GameplayHapticsUseCase() => _applePencilDetector = CreateUseCase<IApplePencilDetector>();

    private bool TicksForCells => !_config.DragHapticsRequireApplePencil || _applePencilDetector.IsApplePencilInUse;

    public void OnPieceFinished()
    {
        _pencilHaptics.PlayHapticFeedback();
        if (TicksForCells) _hapticsPlayer.Play(HapticMomentType.NormalProgress);
    }

    public void OnColorChanged()
    {
        if (_hadFirstColorSelection && !TicksForCells) _hapticsPlayer.Play(HapticMomentType.NormalProgress);
        _hadFirstColorSelection = true;
    }
}
