using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The two-letter codes of a tier's countries.</summary>
public sealed class CountryTier
{
    [Field] public IReadOnlyList<string> CountriesCodesIOS { get; private set; } = [];
    [Field] public IReadOnlyList<string> CountriesCodesAndroid { get; private set; } = [];
}
