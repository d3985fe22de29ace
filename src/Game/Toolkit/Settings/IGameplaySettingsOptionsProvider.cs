namespace Orvane.Toolkit;

/// <summary>The options that the gameplay of this build adds to the settings, before those of all games.</summary>
public interface IGameplaySettingsOptionsProvider : IDisposable
{
    IEnumerable<ISettingsOption> GameplaySettingsOptions { get; }
}
