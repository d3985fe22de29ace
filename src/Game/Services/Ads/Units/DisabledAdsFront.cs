/*
 * Stands in for ad types that are switched off, behind the same interfaces as the working ones, so
 * callers need no special case. Nothing is ever ready, and a full-screen Show logs an error and
 * closes at once, so a caller that waits for onAdClosed goes on. The impression callback is not
 * called.
 */
namespace Orvane.Services;

/// <summary>An ad type that the build has switched off.</summary>
public abstract class DisabledAdsFront(string complaint, bool closesWith) : IAdsFront
{
    public bool IsReady() => false;

    public AdNotReadyReason? GetAdNotReadyReason() => AdNotReadyReason.Disabled;

    public string? GetRequestId() => null;

    public void Show(Action<bool> onAdClosed, Action<float> onImpression)
    {
        OVL.Error(complaint);
        onAdClosed(closesWith);
    }

    public void Dispose() { }
}

public sealed class AdsInterstitials_Disabled() : DisabledAdsFront("Showing disabled intestitials", closesWith: true), IAdsInterstitials;

public sealed class AdsRewardedVideos_Disabled() : DisabledAdsFront("Showing disabled rewarded video", closesWith: false), IAdsRewardedVideos;

public interface IAdsBanners
{
    bool IsReady();
    void Show();
    void Hide();
    bool IsShowed();
    AdNotReadyReason? GetAdNotReadyReason();
}

/// <summary>Banners have no units: the banner service runs them.</summary>
public sealed class AdsBanners_Disabled : IAdsBanners
{
    public bool IsReady() => false;

    public void Show() { }

    public void Hide() { }

    public bool IsShowed() => false;

    /// <summary>
    /// Gives no reason at all, unlike the full-screen fronts, which answer Disabled.
    /// </summary>
    public AdNotReadyReason? GetAdNotReadyReason() => null;
}
