using System.Globalization;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Social;

/// <param name="ExpirationDate">In UTC; the smallest date for never.</param>
public sealed record TrackedCouponData(string CouponCode, string CategoryId, string CouponLink, DateTime ExpirationDate)
{
    public bool IsExpired(DateTime now) => ExpiredCouponExtension.HasPassed(ExpirationDate, now);
}

public sealed class CategoryCouponTrackingData
{
    public List<TrackedCouponData> ActiveCoupons { get; init; } = [];
    public List<TrackedCouponData> SkippedCoupons { get; init; } = [];
}

public interface ICategoryCouponTrackingPersistence
{
    /// <summary>Empty when there is no file, or none that can be read.</summary>
    Optional<CategoryCouponTrackingData> Load();

    void Save(CategoryCouponTrackingData data);
}

/// <summary>The file of offered and skipped coupons. Each start reads it, so no serializer has to study the types first.</summary>
[AutoRegister]
public sealed class CategoryCouponTrackingPersistenceData : OrvaneObject, ICategoryCouponTrackingPersistence
{
    [Inject] private readonly IPersistentFileStorage storage = null!;

    private ITextFileAccess File => storage.GetFile("SocialTab", "CategoryCouponTracking");

    public Optional<CategoryCouponTrackingData> Load() => File.Exists() && JsonNode.TryParse(File.Load(), out var root) && root.IsObject
        ? new(new CategoryCouponTrackingData { ActiveCoupons = Read(root["ActiveCoupons"]), SkippedCoupons = Read(root["SkippedCoupons"]) })
        : new();

    public void Save(CategoryCouponTrackingData data) =>
        File.TrySave(new JsonObject { ["ActiveCoupons"] = Write(data.ActiveCoupons), ["SkippedCoupons"] = Write(data.SkippedCoupons) }.ToString());

    private static List<TrackedCouponData> Read(JsonNode coupons) =>
    [
        .. coupons.Children.Select(static coupon => new TrackedCouponData(
            coupon["CouponCode"].Value, coupon["CategoryId"].Value, coupon["CouponLink"].Value,
            DateTime.TryParse(coupon["ExpirationDate"].Value, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var expiry) ? expiry : default)),
    ];

    private static JsonArray Write(List<TrackedCouponData> coupons) =>
    [
        .. coupons.Select(static coupon => new JsonObject
        {
            ["CouponCode"] = coupon.CouponCode,
            ["CategoryId"] = coupon.CategoryId,
            ["CouponLink"] = coupon.CouponLink,
            ["ExpirationDate"] = coupon.ExpirationDate.ToString("O", CultureInfo.InvariantCulture),
        }),
    ];
}
