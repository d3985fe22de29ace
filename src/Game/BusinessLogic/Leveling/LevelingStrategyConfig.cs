namespace Orvane.BusinessLogic;

/// <summary>By which of the two level orders collections unlock, and whether old players move to the new one.</summary>
public readonly record struct LevelingStrategyConfig(LevelingMode Mode) : IConfig
{
    public bool ShouldMigrate => Mode == LevelingMode.NewWithMigration;
    public bool ShouldApplyOrder => Mode == LevelingMode.NewWithMigration;
}

public enum LevelingMode
{
    OldNoMigration = 0,
    CompareNewVsOldNoMigration = 1,
    NewNoMigration = 2,
    NewWithMigration = 3,
}
