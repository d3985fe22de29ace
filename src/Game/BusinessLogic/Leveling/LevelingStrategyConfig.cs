using System.Globalization;
using Orvane.Configuration;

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

public sealed class LevelingStrategyConfigGenerator(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string KEY = "LevelingStrategy";
    private const string MODE = "mode";
    private const string LogName = $"({nameof(LevelingStrategyConfigGenerator)})";

    private GenericConfigurationResult<LevelingMode> mode;

    public override void CreateConfig()
    {
        try
        {
            // A developer's choice never counts as the expected source.
            if (DeveloperValues.GetString(KEY) is { Length: > 0 } developerValue && TryParse(developerValue, out var developerMode))
            {
                OVL.Info($"{LogName} Using developer override: {developerValue}");
                mode = new(developerMode, true);
            }
            else if (TryParse(RemoteValues.GetJson(KEY)[MODE].Value, out var remoteMode))
            {
                mode = new(remoteMode, false);
            }
            else
            {
                UseFallback("Missing or invalid 'mode' in RV JSON");
            }
        }
        catch (Exception failure)
        {
            OVL.Error($"{LogName} Unexpected error creating config {failure}");
            UseFallback("Exception while parsing");
        }
    }

    public override IConfig GetConfig() => new LevelingStrategyConfig(mode.Value);

    public override bool CheckConfigResolveAsExpected() => !mode.IsFallbackValue;

    private void UseFallback(string reason)
    {
        OVL.Info($"{LogName} Fallback used: {reason}");
        mode = new(LevelingMode.OldNoMigration, true);
    }

    // Any number is taken as it is, so that the makers can try modes that this build has no name for.
    private static bool TryParse(string text, out LevelingMode mode)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var number)) return Enum.TryParse(text, ignoreCase: true, out mode);

        mode = (LevelingMode)number;
        return true;
    }
}
