namespace Orvane.Social;

/// <summary>The player's coupons that the feed still offers to give away.</summary>
public interface ICategoryCouponToSendTracking
{
    IReadOnlyList<TrackedCouponData> GetActiveCoupons();

    /// <summary>The feed does not offer it again. The coupon itself stays good.</summary>
    void MarkCouponAsSkipped(string couponCode);
}

/// <inheritdoc cref="ICategoryCouponToSendTracking"/>
[AutoRegister(AutoStart.Enable)]
[LogModule("CategoryCouponTracking")]
public sealed class CategoryCouponToSendTracking : OrvaneObject, ICategoryCouponToSendTracking
{
    [Inject] private readonly ICheckActiveCoupons _checkActiveCoupons = null!;
    [Inject] private readonly IGenerateCoupon _generateCoupon = null!;
    [Inject] private readonly IClock _clock = null!;
    [Inject] private readonly ICategoryCouponTrackingPersistence _persistenceData = null!;
    private readonly CategoryCouponTrackingData _data;

    public CategoryCouponToSendTracking()
    {
        _data = LoadData();
        SubscribeToEvents();
        OnCouponSynced();
    }

    public IReadOnlyList<TrackedCouponData> GetActiveCoupons()
    {
        RemoveExpiredCoupons();
        return _data.ActiveCoupons.AsReadOnly();
    }

    public void MarkCouponAsSkipped(string couponCode)
    {
        if (_data.ActiveCoupons.Find(coupon => coupon.CouponCode == couponCode) is not { } skipped) return;

        _data.ActiveCoupons.Remove(skipped);
        _data.SkippedCoupons.Add(skipped);
        SaveData();
    }

    private CategoryCouponTrackingData LoadData() => _persistenceData.Load().GetValueOrDefault(new CategoryCouponTrackingData());

    private void SaveData() => _persistenceData.Save(_data);

    private void SubscribeToEvents()
    {
        _checkActiveCoupons.OnCouponSynced += CreateHandler<int>(_ => OnCouponSynced());
        _generateCoupon.CouponGenerated += CreateHandler<string, string>(OnCouponGenerated);
    }

    private void OnCouponSynced()
    {
        RemoveExpiredCoupons();
        SyncWithCouponManager();
    }

    private void OnCouponGenerated(string categoryId, string couponCode)
    {
        OVL.Info("On coupon generated: " + couponCode);
        if (IsTracked(couponCode) || !_checkActiveCoupons.FindActiveCoupon(CouponType.Collection, categoryId).TryGetValue(out var coupon)) return;
        // An older coupon for the same collection is found first.
        if (IsTracked(coupon.Coupon)) return;

        Track(coupon);
        SaveData();
    }

    private void RemoveExpiredCoupons()
    {
        var now = _clock.UtcTime;
        if (Remove(coupon => coupon.IsExpired(now))) SaveData();
    }

    private void SyncWithCouponManager()
    {
        var coupons = _checkActiveCoupons.GetAllActiveCoupons(CouponType.Collection);
        var hasChanged = Remove(tracked => coupons.All(coupon => coupon.Coupon != tracked.CouponCode));
        foreach (var coupon in coupons.Where(coupon => !IsTracked(coupon.Coupon)))
        {
            OVL.Info("Adding new coupon " + coupon.Coupon);
            Track(coupon);
            hasChanged = true;
        }

        if (hasChanged) SaveData();
    }

    private bool IsTracked(string code) => _data.ActiveCoupons.Concat(_data.SkippedCoupons).Any(coupon => coupon.CouponCode == code);

    private void Track(CouponDTO coupon) => _data.ActiveCoupons.Add(new(coupon.Coupon, coupon.RewardID, coupon.CouponLink, coupon.CouponDate));

    private bool Remove(Predicate<TrackedCouponData> isGone) => _data.ActiveCoupons.RemoveAll(isGone) + _data.SkippedCoupons.RemoveAll(isGone) > 0;
}
