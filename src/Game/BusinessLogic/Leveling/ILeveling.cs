namespace Orvane.BusinessLogic;

/// <param name="UnlockLevel">0 for a collection that needs none.</param>
/// <param name="CanBeUnlockedByLevel">Reaching the level may open the collection.</param>
public readonly record struct LevelInfo(bool IsLockedByLevel, int UnlockLevel, bool CanBeUnlockedByLevel);

/// <summary>At which level of the player each collection opens.</summary>
public interface ILeveling
{
    /// <summary>Comes before all questions; the answers stay as they are until the next call.</summary>
    void CalculateUnlockLevels();

    int GetUnlockLevel(string collectionId);
    LevelInfo GetLevelInfo(string collectionId);
}

[AutoRegister]
public class LevelingService : OrvaneService<ILeveling>
{
    public override Type[] Interfaces { get; } = [typeof(ILeveling)];

    protected override void OnStart() => Service = GetConfig<LevelingStrategyConfig>().Mode switch
    {
        LevelingMode.NewNoMigration or LevelingMode.NewWithMigration => new NewVsOldLeveling(useNew: true),
        LevelingMode.CompareNewVsOldNoMigration => new NewVsOldLeveling(useNew: false),
        _ => new OldLeveling(),
    };
}
