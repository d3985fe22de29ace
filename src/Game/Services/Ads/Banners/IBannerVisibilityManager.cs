namespace Orvane.Services;

public enum HideBannerReason
{
    OpenedSettings = 0,
    OpenedDebugConsole = 1,
    ArtFinished = 2,
    OrvaneInterstitial = 3,
    DebugDisabled = 4,
    SkuDisabled = 5,
}

/// <summary>Keeps the banner hidden while any reason stands. Whoever covers the screen adds one, and removes it afterwards.</summary>
public interface IBannerVisibilityManager
{
    OrvaneEventSource OnHide { get; set; }
    OrvaneEventSource<bool> OnShow { get; set; }

    void AddHideReason(HideBannerReason reason);
    void RemoveHideReason(HideBannerReason reason);
    bool BannerCanBeVisible();
    void Reset();
}
