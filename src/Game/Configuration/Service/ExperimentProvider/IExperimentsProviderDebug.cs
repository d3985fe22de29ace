namespace Orvane.Configuration;

/// <summary>Lets the developer console look at the experiments and force their variants.</summary>
public interface IExperimentsProviderDebug
{
    IEnumerable<string> GetActiveExperiments();
    IEnumerable<string> GetVariantNames(string experimentName);

    /// <summary>Holds for this run and all later ones, until the regular variant is forced.</summary>
    void ForceVariant(string experimentName, string variantName);
    bool IsVariantForced(string experimentName);
}
