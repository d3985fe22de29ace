namespace Orvane.Toolkit;

/// <summary>What the application does at a double tap on the stylus. Stored by number.</summary>
public enum DoubleTapCustomAction
{
    Off = 0,
    FocusToNearestShape = 1,
    ZoomOut = 2,
}

/// <summary>What the device's own settings say about the double tap.</summary>
public enum DoubleTapSystemAction
{
    Off = 0,
    Eraser = 1,
    PreviousTool = 2,
    ShowColorPallete = 3,
}

public enum ApplePencilGeneration
{
    FirstGen = 0,
    SecondGen = 1,
}

/// <summary>The pages of the stylus popups.</summary>
public enum ApplePencilPopupBookmarkType
{
    DoubleTapGestureInfo = 0,
    NearestShapeFinder = 1,
    ZoomInOut = 2,
    ForceTouchInfo = 3,
    TiltInfo = 4,
    Off = 5,
}
