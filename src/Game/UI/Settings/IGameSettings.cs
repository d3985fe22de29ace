namespace Orvane.UI.Settings;

/// <summary>The player's settings, shown by the panel of the open scene.</summary>
public interface IGameSettings
{
    void Initialize(UISettings settings);
}
