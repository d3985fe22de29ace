/*
 * Keeps the reasons to hide the banner and announces after each addition or removal whether it may
 * show.
 */
namespace Orvane.Services;

/// <inheritdoc cref="IBannerVisibilityManager"/>
[AutoRegister]
public sealed class BannerAutoVisibilityToggler : OrvaneObject, IBannerVisibilityManager
{
    /// <summary>
    /// Holds duplicates: a reason added twice must be removed twice before the banner can show.
    /// </summary>
    private readonly List<HideBannerReason> _hideReasons = [];

    public OrvaneEventSource OnHide { get; set; } = new();
    public OrvaneEventSource<bool> OnShow { get; set; } = new();

    public void AddHideReason(HideBannerReason reason)
    {
        _hideReasons.Add(reason);
        Announce();
    }

    public void RemoveHideReason(HideBannerReason reason)
    {
        _hideReasons.Remove(reason);
        Announce();
    }

    public bool BannerCanBeVisible() => _hideReasons.Count == 0;

    /// <summary>
    /// Clears without an announcement, so listeners are not told.
    /// </summary>
    public void Reset() => _hideReasons.Clear();

    private void Announce()
    {
        if (BannerCanBeVisible()) OnShow.Invoke(false);
        else OnHide.Invoke();
    }
}
