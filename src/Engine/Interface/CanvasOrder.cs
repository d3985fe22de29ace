namespace Orvane.Engine.Interface;

/// <summary>
/// What lies above what on the screen, from the ground up. A new layer is a new name in its place. Canvases of one layer
/// lie as they stand in the scene.
/// </summary>
public enum CanvasOrder
{
    /// <summary>Behind all else that its camera draws.</summary>
    Behind = -1,

    Screen,

    /// <summary>The buttons around an open picture.</summary>
    Controls,

    /// <summary>What takes their place for a while.</summary>
    AboveControls,

    PointingHand,
    Banner,

    /// <summary>Of popups that leave the counters of the header bright.</summary>
    PopupsBelowHeader,

    /// <summary>What a button of the header opens below it.</summary>
    HeaderList,

    Header,
    Settings,
    ContextMenu,
    Popups,

    /// <summary>Coins on their way to the header.</summary>
    FlyingRewards,

    Particles,
    LoadingScreen,

    /// <summary>What they tell may be why the loading screen leads back.</summary>
    Toasts,

    DevelopersConsole,
    DevelopersOverlay,
    Films,
    DevelopersFilms,

    /// <summary>What a phone would show itself, whatever the application does.</summary>
    PhoneSheet,
    PhoneNotice,

    /// <summary>The opened list of a field, wherever that lies.</summary>
    DropDownList,

    StartFailure,

    /// <summary>What is drawn alone, to be looked at.</summary>
    Look,
}
