namespace Orvane.Toolkit;

/// <summary>Moments in which several features may want to show a popup, of which one is chosen. Stored by number.</summary>
public enum PopupMomentType
{
    OnMainSceneOpened = 0,
    OnArtFinished = 1,
    OnAppFocus = 2,
    OnArtSceneOpened = 3,
}
