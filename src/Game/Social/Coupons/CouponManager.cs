using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Social;

public interface ICheckActiveCoupons
{
    /// <summary>With the number of coupons that the player holds.</summary>
    OrvaneEventSource<int> OnCouponSynced { get; set; }

    Optional<CouponDTO> FindActiveCoupon(CouponType couponType, string rewardId);
    IReadOnlyList<CouponDTO> GetAllActiveCoupons(CouponType couponType);
}

public interface IGenerateCoupon
{
    [LogEvent("Coupon", "Generate", ["rewardID", "couponCode"])]
    OrvaneEventSource<string, string> CouponGenerated { get; set; }

    void Generate(CouponType couponType, string rewardId);

    /// <summary>A new one also when there is one for that reward already; none when the backend gives none.</summary>
    Task<CouponDTO?> GenerateAsync(CouponType couponType, string rewardId);
}

public interface ICouponShareTracker
{
    /// <summary>From now on the backend is asked now and then whether somebody has used the coupon.</summary>
    void MarkAsShared(string code);

    /// <summary>It has gone to a friend, and is no longer the player's to give.</summary>
    void MarkAsGiven(string code);
}

/// <summary>The coupons that this player has to give away, kept in a file and in step with the backend.</summary>
[AutoRegister]
public sealed class CouponManager : OrvaneObject, ICheckActiveCoupons, IGenerateCoupon, ICouponShareTracker
{
    private static readonly StringComparer Codes = StringComparer.OrdinalIgnoreCase;

    [AutoDispose] private readonly ServerRequestHandler _serverRequestHandler = new();
    [Inject] private readonly CouponConfig _couponConfig;
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly ICountryCodeProvider _countryCodeProvider = null!;
    private readonly CouponRequestDTO _listRequestDTO;
    private readonly string _couponPersistencePath = Path.Combine(PersistentData.Folder, "coupons.json");
    private readonly List<CouponDTO> _coupons = [];
    private readonly HashSet<string> _sharedCouponCodes = new(Codes);

    // The backend lists them until the friend's message has reached it.
    private readonly PrefsList<string> _givenCouponCodes = new("GivenCoupons");
    [AutoDispose] private readonly CouponGenerator _couponGenerator = new();
    [AutoDispose] private readonly CouponPollingLoop? _pollingLoop;

    public CouponManager()
    {
        if (!_couponConfig.Enabled) return;

        _listRequestDTO = new CouponRequestDTO(_couponConfig.ListEndpoint, _couponConfig, _countryCodeProvider.CountryCode);
        (_coupons, _sharedCouponCodes) = CouponPersistence.LoadFromFile(_couponPersistencePath);
        RemoveExpiredCoupons();
        SaveCoupons();

        _pollingLoop = new CouponPollingLoop(
            TimeSpan.FromMinutes(_couponConfig.FirstPollDelayMinutes), TimeSpan.FromMinutes(_couponConfig.PollIntervalMinutes));
        _pollingLoop.Tick += CreateAsyncHandler(OnPollingTick);
        Async.Run(SyncAtStart);
    }

    public OrvaneEventSource<string, string> CouponGenerated { get; set; } = new();

    [LogEvent("Coupon", "Remove", "Expired", ["couponCode", "expirationDate"])]
    public OrvaneEventSource<string, string> RemovedExpiredCoupon { get; set; } = new();

    [LogEvent("Coupon", "Sync", "Completed", ["couponsCount"])]
    public OrvaneEventSource<int> OnCouponSynced { get; set; } = new();

    public Optional<CouponDTO> FindActiveCoupon(CouponType couponType, string rewardId) =>
        new(GetAllActiveCoupons(couponType).FirstOrDefault(coupon => coupon.RewardID == rewardId));

    public IReadOnlyList<CouponDTO> GetAllActiveCoupons(CouponType couponType)
    {
        RemoveExpiredCoupons();
        return _coupons.FindAll(coupon => coupon.CouponType == couponType && !_givenCouponCodes.Value.Contains(coupon.Coupon));
    }

    public void Generate(CouponType couponType, string rewardId) => Async.Run(() => GenerateAsync(couponType, rewardId));

    public async Task<CouponDTO?> GenerateAsync(CouponType couponType, string rewardId)
    {
        if (!_couponConfig.Enabled || await _couponGenerator.Generate(couponType, rewardId) is not { } coupon) return null;

        // A list that was asked for meanwhile may have brought it already.
        Forget(coupon.Coupon);
        _coupons.Add(coupon);
        CouponGenerated.Invoke(rewardId, coupon.Coupon);
        SaveCoupons();
        return coupon;
    }

    public void MarkAsShared(string code)
    {
        if (!_couponConfig.Enabled || string.IsNullOrEmpty(code)) return;

        if (Find(code) is not { } coupon)
        {
            OVL.Info("MarkAsShared: coupon not found in local cache, skipping. code=" + code);
            return;
        }

        if (!_sharedCouponCodes.Add(coupon.Coupon)) return;

        SaveCoupons();
        EnsurePollingLoopRunning();
    }

    public void MarkAsGiven(string code)
    {
        _givenCouponCodes.Value.Add(code);
        _givenCouponCodes.Save();
    }

    private bool HasAnyActiveSharedCoupons() =>
        _coupons.Exists(coupon => !coupon.IsExpired(_dateProvider.UtcNow) && _sharedCouponCodes.Contains(coupon.Coupon));

    private void SaveCoupons() => CouponPersistence.SaveToFile(_coupons, _sharedCouponCodes, _couponPersistencePath);

    private void EnsurePollingLoopRunning() => _pollingLoop?.EnsureRunning();

    private CouponDTO? Find(string code) => _coupons.Find(coupon => Codes.Equals(coupon.Coupon, code));

    private void Forget(string code)
    {
        _coupons.RemoveAll(coupon => Codes.Equals(coupon.Coupon, code));
        _sharedCouponCodes.Remove(code);
    }

    private void RemoveExpiredCoupons()
    {
        var now = _dateProvider.UtcNow;
        var expired = _coupons.FindAll(coupon => coupon.IsExpired(now));
        foreach (var coupon in expired)
        {
            Forget(coupon.Coupon);
            RemovedExpiredCoupon.Invoke(coupon.Coupon, coupon.CouponDate.ToExpiryText());
        }

        if (expired.Count > 0) SaveCoupons();
    }

    private async Task SyncAtStart()
    {
        await UpdateLocalCuponsWithServerData();
        if (HasAnyActiveSharedCoupons()) EnsurePollingLoopRunning();
    }

    private async Task OnPollingTick()
    {
        await UpdateLocalCuponsWithServerData();
        if (!HasAnyActiveSharedCoupons()) _pollingLoop!.Stop();
    }

    private async Task UpdateLocalCuponsWithServerData()
    {
        RemoveExpiredCoupons();
        // Only the player's own, of whom the backend is asked, and none that is made meanwhile.
        var friendCodes = _coupons.FindAll(coupon => coupon.CouponType == CouponType.Invite && coupon.RewardID == _playerAccountProvider.PlayerId.Id);
        if (await GetRemoteCoupons() is not { } remoteCoupons) return;

        OVL.Info($"RemoteData for coupons {remoteCoupons.Count}");
        var hasChanged = false;
        foreach (var remote in remoteCoupons)
        {
            if (remote.IsClaimed)
            {
                Forget(remote.Code);
                hasChanged = true;
            }
            else if (Find(remote.Code) is null && ResponseParser.ReadType(remote.CouponType) == CouponType.Collection)
            {
                _coupons.Add(new CouponDTO(CouponType.Collection, remote.RewardID, remote.Code, remote.Link, remote.ExpirationDate));
                hasChanged = true;
            }
        }

        var listed = remoteCoupons.Select(static remote => remote.Code).ToHashSet(Codes);
        foreach (var gone in _coupons.FindAll(coupon =>
            (_sharedCouponCodes.Contains(coupon.Coupon) || friendCodes.Contains(coupon)) && !listed.Contains(coupon.Coupon)))
        {
            OVL.Info("Shared coupon no longer in server response, removing: " + gone.Coupon);
            Forget(gone.Coupon);
            hasChanged = true;
        }

        if (hasChanged) SaveCoupons();
        OnCouponSynced.Invoke(_coupons.Count);
    }

    private async Task<List<RemoteCouponData>?> GetRemoteCoupons()
    {
        // In the first moments of an installation there is no player yet, whom the backend could only refuse.
        if (_playerAccountProvider.PlayerId is not { Id.Length: > 0 } player) return null;

        return await _serverRequestHandler.RequestCoupons(
            CouponRequestCreator.GetListOfCuponsRequestHelper(_listRequestDTO, player.CredentialToken, player.Id));
    }
}
