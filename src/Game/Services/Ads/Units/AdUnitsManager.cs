/*
 * Keeps the list of ad units and tells each one whether it should hold an ad: yes when its context
 * equals the one stored for its type and that type's switch is on. SetAdsSessionContexts has to
 * come before a refresh, since without contexts each unit is told no. OnAllRefreshedAfterAppStart
 * starts the watcher, whose callback refreshes all units again when a switch changes.
 */
namespace Orvane.Services;

/// <summary>Decides which units hold an ad: of each allowed type, the one of the current session context.</summary>
public sealed class AdUnitsManager : OrvaneObject
{
    private const int FocusPriority = 60;

    private readonly ISessionActions _sessionActions;
    private readonly IAdsAllowedInfo _adsAllowedInfo;
    private readonly AdsAllowedInfoWatcher _adsAllowedInfoWatcher;
    private readonly List<IAdUnit> adUnits = [];
    /// <summary>
    /// A type that is missing or maps to null matches no unit, because null never equals a unit's
    /// context.
    /// </summary>
    private Dictionary<AdType, AdsSessionContext?> _contexts = [];

    public AdUnitsManager(ISessionActions sessionActions, IAdsAllowedInfo adsAllowedInfo, AdsAllowedInfoWatcher adsAllowedInfoWatcher)
    {
        (_sessionActions, _adsAllowedInfo, _adsAllowedInfoWatcher) = (sessionActions, adsAllowedInfo, adsAllowedInfoWatcher);
        sessionActions.OnAppFocusedAdd(OnAppFocused, FocusPriority);
    }

    public void AddAdUnit(IAdUnit adUnit) => adUnits.Add(adUnit);

    public void SetAdsSessionContexts(Dictionary<AdType, AdsSessionContext?> contexts) => _contexts = contexts;

    public IAdUnit? GetAdUnit(AdType adType, AdsSessionContext sessionContext) =>
        adUnits.Find(unit => unit.GetAdType() == adType && unit.GetAdsSessionContext() == sessionContext);

    public void OnSessionOrContextChanged(
        AdType adType, AdsSessionContext current, AdsSessionContext? previous, bool sessionChanged, bool isAppStart, bool contextChanged)
    {
        if (GetAdUnit(adType, current) is not { } unit) return;

        OVL.Debug($"AdUnitsManager. OnSessionContextChanged {adType}. CurrentSessionContext:{current}, "
            + $"PreviousSessionContext:{previous?.ToString() ?? "null"} SessionChanged:{sessionChanged}, ContextChanged:{contextChanged}");
        if (contextChanged)
        {
            // Both answers come from _contexts, so it must hold the new context by now. On a move
            // from FirstImpression to NonFirstImpression the first unit gets false and the second
            // gets the value of the allowed switch.
            if (previous is { } left && GetAdUnit(adType, left) is { } previousUnit) RefreshShouldBeReady(previousUnit);
            RefreshShouldBeReady(unit);
        }
        else if (sessionChanged && !isAppStart)
        {
            OVL.Debug($"AdUnitsManager. {adType}. {current}. TryClearExpiredAd");
            unit.ClearAdAndTryRequestNew();
        }
    }

    public void RefreshAll()
    {
        OVL.Debug("AdUnitsManager. RefreshAll");
        adUnits.ForEach(RefreshShouldBeReady);
    }

    public void OnAllRefreshedAfterAppStart() => _adsAllowedInfoWatcher.StartWatching(OnAdsAllowedInfoChanged);

    public void RefreshShouldBeReady(IAdUnit adUnit)
    {
        var adType = adUnit.GetAdType();
        if (!Enum.IsDefined(adType)) OVL.Error("Not supported AdType");
        // An undefined type, logged just above, ends as false here and does not throw.
        adUnit.SetShouldBeReady(_contexts.GetValueOrDefault(adType) == adUnit.GetAdsSessionContext() && adType switch
        {
            AdType.Interstitial => _adsAllowedInfo.AreInterstitialsAllowed,
            AdType.RewardedVideo => _adsAllowedInfo.AreRewardedVideosAllowed,
            _ => false,
        });
    }

    protected override void OnDispose()
    {
        _adsAllowedInfoWatcher.Dispose();
        _sessionActions.OnAppFocusedRemove(OnAppFocused);
        // The units are let go but not disposed, as AdsFront disposes the ones it added.
        adUnits.Clear();
        _contexts.Clear();
        base.OnDispose();
    }

    private void OnAppFocused() => adUnits.ForEach(unit => unit.TryRequestAfterMaximize());

    private void OnAdsAllowedInfoChanged()
    {
        OVL.Debug("AdUnitsManager. OnAdsAllowedInfoChanged");
        RefreshAll();
    }
}

/// <summary>Looks at the allowed switches, often at first and then once a minute.</summary>
public sealed class AdsAllowedInfoWatcher(IAdsAllowedInfo allowedInfo) : OrvaneObject
{
    private (bool, bool) Allowed => (allowedInfo.AreInterstitialsAllowed, allowedInfo.AreRewardedVideosAllowed);

    public void StartWatching(Action onChanged) => Async.Run(async () =>
    {
        // The two switches are compared as a pair, so if both flip between two checks there is one
        // call. A flip that is undone before the next check goes unnoticed.
        var known = Allowed;
        for (var checks = 0; ; checks++)
        {
            await Async.Delay(GetSecondsToWait(checks));
            if (known == Allowed) continue;

            known = Allowed;
            onChanged();
        }
    });

    /// <summary>
    /// Checks 0 to 6 wait 5 seconds each, 35 in all, and later ones 60. The count runs on after a
    /// change, so the quick phase does not return.
    /// </summary>
    private static int GetSecondsToWait(int checks) => checks < 7 ? 5 : 60;
}
