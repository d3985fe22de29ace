using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

public enum ParameterType
{
    ExperimentNumber = 1,
    CountryTier = 2,
    RVBucket = 6,
}

/// <summary>The values in the message with which a tester has started the application.</summary>
public sealed class StartingParameters(string message)
{
    public const string EXPERIMENT_NUMBER_KEY = "experimentNumber";
    public const string COUNTRY_TIER_KEY = "countryTier";
    public const string RV_BUCKET_TYPE = "rvBucket";

    private readonly Dictionary<string, string> parameters = ParametersCryptographer.Decrypt(message);

    public static string GetParameterKeyFromType(ParameterType type) => type switch
    {
        ParameterType.ExperimentNumber => EXPERIMENT_NUMBER_KEY,
        ParameterType.CountryTier => COUNTRY_TIER_KEY,
        ParameterType.RVBucket => RV_BUCKET_TYPE,
        _ => throw new UnexpectedEnumValueException<ParameterType>(type),
    };

    public bool HasParameter(ParameterType type) => parameters.ContainsKey(GetParameterKeyFromType(type));

    public string GetParameter(ParameterType type) => parameters[GetParameterKeyFromType(type)];
}

public static class ParametersCryptographer
{
    /// <summary>Only parses: the message arrives deciphered.</summary>
    public static Dictionary<string, string> Decrypt(string message)
    {
        if (JsonNode.TryParse(message, out var json)) return json.Keys.ToDictionary(key => key, key => json[key].Value);

        // Its text may hold a developer's key.
        OVL.Error($"Message parse failed, message: ({message.Length} characters)");
        return [];
    }
}
