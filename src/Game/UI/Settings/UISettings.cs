namespace Orvane.UI.Settings;

/// <summary>The settings panel of a scene.</summary>
public abstract class UISettings : OrvaneSceneObject;
