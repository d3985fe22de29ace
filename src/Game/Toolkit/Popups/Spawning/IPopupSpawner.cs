using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Turns a popup's type into a popup on the screen.</summary>
public interface IPopupSpawner
{
    void Initialize(Fader fader);

    /// <summary>The popup, also when it was open already; none when it cannot be made, and then nothing is left on the screen.</summary>
    Component? SpawnPopup(PopupType popupType, Action? onClosed);

    bool IsAnyPopupActive();

    List<PopupType> GetActivePopups();
}
