/*
 * Keeps one byte per cell of the open art in a single texture, which is exposed as the order map
 * and handed on when saving. The constructor loads that map or starts an empty one, and the other
 * methods read or write it in place. An art that was finished before opening has no map: its cells
 * all count as placed, and saving does nothing.
 */
namespace Orvane.Gameplays.GridPainting;

public interface IProgressPersistence
{
    bool IsPlaced(Cell position);

    /// <param name="progress">From 0 to 1; the cell counts as placed with any.</param>
    void SetProgress(Cell position, float progress);

    void SetProgressByte(Cell position, byte value);
}

public interface ISaveProgress
{
    void Save();
}

public interface IOrderMapSource
{
    /// <summary>In alpha, when each cell was placed; none for an art that was finished earlier.</summary>
    Texture? OrderMap { get; }
}

/// <summary>Keeps which cells of the open art are placed, and in which order.</summary>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class ProgressPersistence : OrvaneObject, IProgressPersistence, ISaveProgress, IOrderMapSource
{
    /// <summary>
    /// Keeps SetProgress from writing 0, which would read as not placed: progress 0 becomes 0.01 *
    /// 255 = 2.55, rounded to 3.
    /// </summary>
    private const float MIN_PROGRESS_ALPHA = 0.01f;

    [Inject] private readonly IGameplaySceneDependencies _gameplaySceneDependencies = null!;
    [Inject] private readonly IDiamondContent _patternContent = null!;

    public ProgressPersistence()
    {
        if (_gameplaySceneDependencies.IsArtFinishedBeforeOpened) return;
        var (pattern, artId) = (_patternContent.GetMainTexture(), _gameplaySceneDependencies.OpenedArtID);
        OrderMap = GameplayProgress.GetProgressTexture(artId);
        // A map that could not be loaded fails this comparison too, since null equals no width.
        if (OrderMap?.Width == pattern.Width && OrderMap.Height == pattern.Height) return;

        // SetAside runs inside the message, so the warning cannot be dropped without losing that
        // step. It comes before the empty map, which a later Save stores under the same id.
        if (GameplayProgress.IsProgressDataAvailable(artId))
            OVL.Warning($"The progress of art '{artId}' is damaged or of another size; it is kept as '{GameplayProgress.SetAside(artId)}'.");
        EngineObject.Destroy(OrderMap);
        OrderMap = GameplayProgress.GetEmptyProgress(pattern.Width, pattern.Height);
    }

    public Texture? OrderMap { get; }

    public bool IsPlaced(Cell position) => OrderMap is null || OrderMap.Pixels[position.X + position.Y * OrderMap.Width] > 0;

    public void SetProgress(Cell position, float progress)
    {
        if (OrderMap is null) throw new InvalidOperationException("Cannot set progress when the art is finished.");
        SetProgressByte(position, (byte)MathF.Round(Math.Clamp(progress, MIN_PROGRESS_ALPHA, 1) * 255));
    }

    public void SetProgressByte(Cell position, byte value)
    {
        // Unlike SetProgress, this ignores a finished art, and a value of 0 turns the cell back to
        // not placed.
        if (OrderMap is null) return;
        OrderMap.Pixels[position.X + position.Y * OrderMap.Width] = value;
        OrderMap.Upload();
    }

    public void Save()
    {
        if (OrderMap is not null) GameplayProgress.SaveContentProgress(OrderMap, _gameplaySceneDependencies.OpenedArtID);
    }

    protected override void OnDispose()
    {
        EngineObject.Destroy(OrderMap);
        base.OnDispose();
    }
}
