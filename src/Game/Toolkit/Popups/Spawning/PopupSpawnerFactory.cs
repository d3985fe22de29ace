/*
 * Makes two spawners look like one: a type listed by the document spawner goes there and any other
 * to the template spawner, while the fader is given to both and questions about open popups are
 * answered from both.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Gives each popup to the spawner of its kind.</summary>
public sealed class PopupSpawnerFactory(UiDocumentPopupSpawner uiDocumentSpawner, PopupSpawner legacySpawner) : OrvaneObject, IPopupSpawner
{
    private readonly UiDocumentPopupSpawner _uiDocumentSpawner = uiDocumentSpawner;
    private readonly PopupSpawner _legacySpawner = legacySpawner;

    public void Initialize(Fader fader)
    {
        _uiDocumentSpawner.Initialize(fader);
        _legacySpawner.Initialize(fader);
    }

    public Component? SpawnPopup(PopupType popupType, Action? onClosed) => _uiDocumentSpawner.CanHandleType(popupType)
        ? _uiDocumentSpawner.SpawnPopup(popupType, onClosed)
        : _legacySpawner.SpawnPopup(popupType, onClosed);

    public bool IsAnyPopupActive() => _uiDocumentSpawner.IsAnyPopupActive() || _legacySpawner.IsAnyPopupActive();

    /// <summary>
    /// Document popups come first, whatever order the popups were opened in.
    /// </summary>
    public List<PopupType> GetActivePopups() => [.. _uiDocumentSpawner.GetActivePopups(), .. _legacySpawner.GetActivePopups()];
}
