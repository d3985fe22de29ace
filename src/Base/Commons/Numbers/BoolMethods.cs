/*
 * Reads flags from text and draws random ones.
 */
using Orvane.Engine;

namespace Orvane.Commons;

public static class BoolMethods
{
    /// <summary>
    /// Returns the value itself, not whether parsing succeeded; null counts as a failure, too.
    /// </summary>
    public static bool TryGetParsedValue(string? strToParse, bool safeValue)
    {
        if (bool.TryParse(strToParse, out var value)) return value;

        Log.Error("Bool parsing failed: " + strToParse.GetReadableString());
        return safeValue;
    }

    public static bool RandomBool(float trueProbability) => Chance.Shared.Range(0f, 1f) < trueProbability;
}
