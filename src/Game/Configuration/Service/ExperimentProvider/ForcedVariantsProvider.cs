namespace Orvane.Configuration;

/// <summary>Remembers which variants a developer has forced on this device.</summary>
internal sealed class ForcedVariantsProvider
{
    private const string NotForced = "0";

    private readonly Dictionary<string, string> regularVariants = [];
    private readonly Dictionary<string, PrefsValue<string>> forcedVariants = [];

    public void Register(string experimentName, string regularVariant)
    {
        regularVariants[experimentName] = regularVariant;
        forcedVariants[experimentName] = new PrefsValue<string>("DebugExperimentVariant_" + experimentName, "");
    }

    /// <summary>Forcing the regular variant ends the forcing.</summary>
    public void Force(string experimentName, string variantName) =>
        forcedVariants[experimentName].Value = variantName == regularVariants[experimentName] ? "" : variantName;

    public string? GetForced(string experimentName) =>
        forcedVariants[experimentName].Value is { Length: > 0 } variant and not NotForced ? variant : null;
}
