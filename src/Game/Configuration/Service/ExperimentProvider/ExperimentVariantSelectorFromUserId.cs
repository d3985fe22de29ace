using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Configuration;

internal interface IExperimentVariantSelector
{
    string GetVariantName();
    IEnumerable<string> GetAllVariantNames();

    /// <summary>There is more than one variant to choose from.</summary>
    bool IsActive { get; }
}

/// <summary>
/// Draws a variant by weight with a number made of experiment, user and variant names: the same player gets the same
/// variant on each device, and nobody has to remember it.
/// </summary>
internal sealed class ExperimentVariantSelectorFromUserId(JsonNode config, string userId, string experimentName) : IExperimentVariantSelector
{
    private readonly OrderedDictionary<string, int> variants = ExperimentVariantHelper.CreateVariants(config);

    public bool IsActive => variants.Count > 1;

    public IEnumerable<string> GetAllVariantNames() => variants.Keys;

    public string GetVariantName()
    {
        var text = experimentName + userId + string.Concat(variants.Keys);
        var seed = BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(text)));
        var drawn = new SubtractiveRandom(seed).Next(variants.Values.Sum());

        var total = 0;
        foreach (var (name, weight) in variants)
        {
            total += weight;
            if (drawn < total) return name;
        }

        throw new InvalidOperationException("No variant selected");
    }
}
