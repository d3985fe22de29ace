using Orvane.Configuration;

namespace Orvane.BusinessLogic;

public interface IExpRequiredInfo
{
    /// <summary>What the player has to collect on this level to reach the next one.</summary>
    int GetExpRequiredForNextLevel(int currentLevel);
}

/// <inheritdoc cref="IExpRequiredInfo"/>
public class ExpRequiredInfo(EconomyConfig config) : OrvaneObject, IExpRequiredInfo
{
    private readonly EconomyExperimentVariantInfo _currentVariant = EconomyExperimentVariantDB.GetCurrent(config.EconomyVariantType);
    private readonly GameConfigDB _gameConfigDB = DBs.GameConfigDB;

    public int GetExpRequiredForNextLevel(int currentLevel) => _currentVariant.IsOldType
        ? AtLevel(_gameConfigDB.expProgressInfo, currentLevel).expToNextLevel
        : AtLevel(_currentVariant.RequiredExpValuesForLevels, currentLevel);

    private static T AtLevel<T>(IReadOnlyList<T> values, int level) => values[Math.Min(level, values.Count) - 1];
}

[AutoRegister]
public class EconomyService : OrvaneService<ExpRequiredInfo>
{
    public override Type[] Interfaces { get; } = [typeof(IExpRequiredInfo)];

    protected override void OnStart() => Service = new ExpRequiredInfo(GetConfig<EconomyConfig>());
}
