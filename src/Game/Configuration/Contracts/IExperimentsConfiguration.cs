namespace Orvane.Configuration;

/// <summary>The shares by which new players are spread over the normal experiments.</summary>
public interface IExperimentsConfiguration
{
    /// <summary>Number and weight of each variation, such as "1-50;2-50".</summary>
    string GetExperimentsWeights();

    bool CheckConfigResolveAsExpected();
}
