using System.Globalization;
using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Social;

/// <summary>The file of the player's own coupons.</summary>
public static class CouponPersistence
{
    private const string COUPONS_KEY = "Coupons";
    private const string SHARED_CODES_KEY = "SharedCodes";

    public static (List<CouponDTO> Coupons, HashSet<string> SharedCodes) LoadFromFile(string path)
    {
        List<CouponDTO> coupons = [];
        HashSet<string> sharedCodes = new(StringComparer.OrdinalIgnoreCase);
        if (!File.Exists(path))
        {
            // As at each first start.
            OVL.Info("File not found: " + path);
            return (coupons, sharedCodes);
        }

        try
        {
            var root = JsonNode.Parse(Encoding.UTF8.GetString(Files.Read(path)));
            // Older versions wrote the bare list.
            coupons.AddRange((root.IsArray ? root : root[COUPONS_KEY]).Children.Select(Read).OfType<CouponDTO>());
            sharedCodes.UnionWith(root[SHARED_CODES_KEY].Children.Select(static code => code.Value));
            OVL.Info($"Loaded {coupons.Count} coupons ({sharedCodes.Count} shared) from {path}");
        }
        catch (Exception failure) when (failure is FormatException or IOException or UnauthorizedAccessException)
        {
            OVL.Error("Failed to load file: " + failure.Message);
        }

        return (coupons, sharedCodes);
    }

    public static void SaveToFile(List<CouponDTO> coupons, ICollection<string> sharedCodes, string path)
    {
        JsonArray entries = [.. coupons.Select(Write)];
        JsonArray codes = [.. sharedCodes];
        try
        {
            Files.Write(path, new JsonObject { [COUPONS_KEY] = entries, [SHARED_CODES_KEY] = codes }.ToString());
            OVL.Info($"Saved {coupons.Count} coupons ({sharedCodes.Count} shared) to {path}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            OVL.Error("Failed to save file: " + failure.Message);
        }
    }

    private static CouponDTO? Read(JsonNode entry)
    {
        if (!DateTime.TryParse(entry["CouponDate"].Value, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var expiry)
            || entry["Coupon"].Value is not { Length: > 0 } code)
        {
            OVL.Error("Failed to load file: a coupon without a date or a code is left out");
            return null;
        }

        var type = Enum.TryParse<CouponType>(entry["RewardType"].Value, out var named) ? named : CouponType.Collection;
        return new CouponDTO(type, entry["RewardID"].Value, code, entry["CouponLink"].Value, expiry);
    }

    private static JsonObject Write(CouponDTO coupon) => new()
    {
        ["CouponDate"] = coupon.CouponDate.ToString("O", CultureInfo.InvariantCulture),
        ["RewardID"] = coupon.RewardID,
        ["RewardType"] = coupon.CouponType.ToString(),
        ["Coupon"] = coupon.Coupon,
        ["CouponLink"] = coupon.CouponLink,
    };
}
