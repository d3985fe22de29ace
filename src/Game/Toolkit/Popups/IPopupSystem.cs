namespace Orvane.Toolkit;

/// <summary>
/// Shows popups: at once and on top of all others, or in a moment, for which one of all requested popups is chosen.
/// </summary>
/// <remarks>
/// "Closed" is told when the popup has faded away; one that closes behind the loading screen tells it as soon as it begins to.
/// Whoever asks for a popup that is open already gets that one, and hears of its end, too. Popups that end with their session tell nobody.
/// </remarks>
public interface IPopupSystem
{
    /// <summary>Raised before the popup is made. When that fails, the next event follows at once.</summary>
    OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentSpawned { get; set; }

    /// <summary>The popup's type is always None.</summary>
    OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentClosed { get; set; }

    /// <summary>Raised before the popup is made, or refused. When it cannot be shown, the next event follows at once.</summary>
    OrvaneEventSource<PopupType> OnPopupOnDemandSpawned { get; set; }

    OrvaneEventSource OnPopupOnDemandClosed { get; set; }

    /// <summary>Lends popups the fader of the loading screen, so that they can close behind it.</summary>
    void SetFader(Fader fader);

    /// <summary>None when the popup cannot be shown, or is an interface document.</summary>
    Task<UIPopup?> SpawnOnDemandAsync(PopupType popupType);

    /// <inheritdoc cref="SpawnOnDemandAsync(PopupType)"/>
    Task<T?> SpawnOnDemandAsync<T>(PopupType popupType) where T : class;

    /// <summary>The popup's component of that type; none when the popup cannot be shown. It need not be among those allowed on demand.</summary>
    /// <param name="popupType">Names the template.</param>
    /// <param name="onClosed">Also called, inside this call, when the popup cannot be shown.</param>
    T? SpawnOnDemand<T>(PopupType popupType, Action? onClosed) where T : class;

    /// <summary>New code awaits <see cref="SpawnOnDemandAsync(PopupType)"/> instead.</summary>
    /// <param name="popupType">Has to be among those allowed on demand.</param>
    /// <param name="onSpawned">
    /// Called inside this call, with none for an interface document and for a popup that cannot be made; not called for one that is not allowed.
    /// </param>
    /// <param name="onClosed">Also called, inside this call, when nothing could be shown: nobody waits for a popup that never was.</param>
    void DisplayPopupOnDemand(PopupType popupType, Action<UIPopup?>? onSpawned, Action? onClosed);

    /// <summary>
    /// Asks for a popup; the choice falls in the next frame. Whoever asks on the return to the application while a popup is open hears
    /// nothing, and whoever asked for a choice that failed, of which the log tells, only hears when the next popup of a moment comes.
    /// </summary>
    /// <param name="popupType">Has to have a place in the table of that moment.</param>
    /// <param name="popupMomentType">All requests of a frame name the same one.</param>
    /// <param name="onSpawned">This popup has won, and is there.</param>
    /// <param name="onNotSpawned">Another one has won, or this one could not be made.</param>
    /// <param name="onClosed">Only called after <paramref name="onSpawned"/>.</param>
    void TryDisplayPopupInMoment(
        PopupType popupType, PopupMomentType popupMomentType, Action<UIPopup>? onSpawned, Action? onNotSpawned, Action? onClosed);

    bool IsAnyPopupActive();

    /// <summary>No popup is open, nor has one closed in the last minute. What asks something of the player, and can wait, waits for that.</summary>
    bool HasBeenQuiet { get; }

    /// <summary>Without a moment the popup is shown at once, as by <see cref="DisplayPopupOnDemand"/>, and <paramref name="onNotSpawned"/> is never called.</summary>
    void TryDisplayPopupInMomentOrOnDemand(
        PopupType popupType, PopupMomentType? popupMomentType, Action<UIPopup?>? onSpawned, Action? onNotSpawned, Action? onClosed);

    List<PopupType> GetActivePopups();

    void PopupInMomentSpawnedSendMessage(PopupMomentType popupMomentType, PopupType popupType);

    void PopupInMomentClosedSendMessage(PopupMomentType popupMomentType, PopupType popupType);
}
