using Orvane.Engine;
using Orvane.Framework.CountryTier.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.DB;

/// <summary>The countries whose players belong to tier 1.</summary>
public sealed class CountryTiersDB : DataAsset
{
    [Field] public CountryTier tier1 = new();
}
