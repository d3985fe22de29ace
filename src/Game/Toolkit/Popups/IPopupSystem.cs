namespace Orvane.Toolkit;

/// <summary>
/// Shows popups: at once and on top of all others, or in a moment, for which one of all requested popups is chosen.
/// </summary>
public interface IPopupSystem
{
    OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentSpawned { get; set; }

    /// <summary>The popup's type is always None.</summary>
    OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentClosed { get; set; }

    /// <summary>Raised before the popup is made.</summary>
    OrvaneEventSource<PopupType> OnPopupOnDemandSpawned { get; set; }

    OrvaneEventSource OnPopupOnDemandClosed { get; set; }

    /// <summary>Lends popups the fader of the loading screen, so that they can close behind it.</summary>
    void SetFader(Fader fader);

    /// <summary>None when the popup cannot be shown, or is an interface document.</summary>
    Task<UIPopup?> SpawnOnDemandAsync(PopupType popupType);

    /// <inheritdoc cref="SpawnOnDemandAsync(PopupType)"/>
    Task<T?> SpawnOnDemandAsync<T>(PopupType popupType) where T : class;

    /// <summary>The popup's component of that type; none when the popup cannot be shown.</summary>
    T? SpawnOnDemand<T>(PopupType popupType, Action? onClosed) where T : class;

    /// <summary>New code awaits <see cref="SpawnOnDemandAsync(PopupType)"/> instead.</summary>
    void DisplayPopupOnDemand(PopupType popupType, Action<UIPopup?>? onSpawned, Action? onClosed);

    /// <summary>Asks for a popup; the choice falls in the next frame. Exactly one of the first two callbacks is called.</summary>
    void TryDisplayPopupInMoment(
        PopupType popupType, PopupMomentType popupMomentType, Action<UIPopup>? onSpawned, Action? onNotSpawned, Action? onClosed);

    bool IsAnyPopupActive();

    /// <summary>No popup is open, nor has one closed in the last minute. What asks something of the player, and can wait, waits for that.</summary>
    bool HasBeenQuiet { get; }

    /// <summary>Without a moment the popup is shown at once.</summary>
    void TryDisplayPopupInMomentOrOnDemand(
        PopupType popupType, PopupMomentType? popupMomentType, Action<UIPopup?>? onSpawned, Action? onNotSpawned, Action? onClosed);

    List<PopupType> GetActivePopups();

    void PopupInMomentSpawnedSendMessage(PopupMomentType popupMomentType, PopupType popupType);

    void PopupInMomentClosedSendMessage(PopupMomentType popupMomentType, PopupType popupType);
}
