using Orvane.Framework;

namespace Orvane.UI;

/// <summary>The settings panel of a scene.</summary>
public abstract class UISettings : OrvaneSceneObject, ISettings
{
    public abstract bool IsVisible { get; set; }
    public abstract OrvaneEventSource<bool> OnVisibilityChanged { get; set; }
    public abstract void Initialize(string userId);
    public abstract void OnShowSettingsButton();
}
