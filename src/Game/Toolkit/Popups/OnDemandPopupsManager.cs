/*
 * Opens a popup at once through the given spawner, but only for types in onDemandAllowedPopups;
 * SetSpawner must come first, which PopupSystem sees to in its constructor.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Shows popups at once, if they are in its list.</summary>
public sealed class OnDemandPopupsManager : OrvaneSceneObject
{
    [Field] private List<PopupType> onDemandAllowedPopups = [];
    private IPopupSpawner _spawnerFactory = null!;

    public void SetSpawner(IPopupSpawner spawnerFactory) => _spawnerFactory = spawnerFactory;

    /// <inheritdoc cref="IPopupSystem.DisplayPopupOnDemand"/>
    public void DisplayPopupOnDemand(PopupType popupType, Action<UIPopup?>? onSpawned, Action? onClosed)
    {
        if (!onDemandAllowedPopups.Contains(popupType))
        {
            OVL.Error($"Trying to display a single popup {popupType} which is not in singlePopups list ");
            // A refusal counts as a close, so that whoever waits for onClosed, as
            // DisplayOnDemandAsync does, still gets an end.
            onClosed?.Invoke();
            return;
        }

        var popup = _spawnerFactory.SpawnPopup(popupType, onClosed);
        onSpawned?.Invoke(popup as UIPopup);
        if (popup == null) onClosed?.Invoke();
    }
}
