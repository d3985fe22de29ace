using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Configuration;

/// <summary>The countries whose players belong to tier 1.</summary>
public sealed class CountryTiersDB : DataAsset
{
    [Field] public CountryTier tier1 = new();
}
