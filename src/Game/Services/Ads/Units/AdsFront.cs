/*
 * Puts two units of one ad type, one for the first impression and one for later ones, behind a
 * single front. The constructor adds both to AdUnitsManager, which decides whether they hold ads,
 * while the front picks the unit for each call. The concrete classes create the units, and the
 * front owns and disposes them.
 */
namespace Orvane.Services;

/// <summary>All units of one full-screen ad type, as if they were one.</summary>
public interface IAdsFront : IDisposable
{
    bool IsReady();
    void Show(Action<bool> onAdClosed, Action<float> onImpression);
    AdNotReadyReason? GetAdNotReadyReason();
    string? GetRequestId();
}

public interface IAdsInterstitials : IAdsFront;

public interface IAdsRewardedVideos : IAdsFront;

/// <summary>Always speaks to the unit of the current session context.</summary>
public abstract class AdsFront : OrvaneObject, IAdsFront
{
    private readonly AdsSessionManager _adsSessionManager;
    private readonly IAdFullScreenUnit first;
    private readonly IAdFullScreenUnit later;

    protected AdsFront(AdsSessionManager adsSessionManager, AdUnitsManager adUnitsManager, IAdFullScreenUnit first, IAdFullScreenUnit later)
    {
        (_adsSessionManager, this.first, this.later) = (adsSessionManager, first, later);
        adUnitsManager.AddAdUnit(first);
        adUnitsManager.AddAdUnit(later);
    }

    /// <summary>
    /// Worked out anew on each call, so IsReady and a later Show can reach different units if the
    /// context changes in between. Any context other than FirstImpression leads to the later unit.
    /// </summary>
    private IAdFullScreenUnit Current => _adsSessionManager.GetAdsSessionContext(first.GetAdType()) == AdsSessionContext.FirstImpression ? first : later;

    public bool IsReady() => Current.IsReady();

    public void Show(Action<bool> onAdClosed, Action<float> onImpression) => Current.Show(onAdClosed, onImpression);

    public AdNotReadyReason? GetAdNotReadyReason() => Current.GetAdNotReadyReason();

    public string? GetRequestId() => Current.GetRequestId();

    protected override void OnDispose()
    {
        first.Dispose();
        later.Dispose();
        base.OnDispose();
    }
}

/// <summary>
/// The order of the two units matters: Current chooses by position, whereas AdUnitsManager matches
/// by the context that a unit reports.
/// </summary>
public sealed class AdsInterstitials(AdsSessionManager sessions, AdUnitsManager units, AdUnitServices services) : AdsFront(
    sessions, units,
    new AdsInterstitialUnit(new(AdsSessionContext.FirstImpression, "int_fi_v1"), services),
    new AdsInterstitialUnit(new(AdsSessionContext.NonFirstImpression, "int_nfi_v1"), services)), IAdsInterstitials;

public sealed class AdsRewardedVideos(AdsSessionManager sessions, AdUnitsManager units, AdUnitServices services) : AdsFront(
    sessions, units,
    new AdsRewardedVideoUnit(new(AdsSessionContext.FirstImpression, "rew_fi_v1"), services),
    new AdsRewardedVideoUnit(new(AdsSessionContext.NonFirstImpression, "rew_nfi_v1"), services)), IAdsRewardedVideos;
