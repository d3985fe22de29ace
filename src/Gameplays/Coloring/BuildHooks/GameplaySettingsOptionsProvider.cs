using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Colour-by-number has no settings of its own.</summary>
[AutoRegisterUseCase]
public sealed class GameplaySettingsOptionsProvider : OrvaneUseCase, IGameplaySettingsOptionsProvider
{
    public IEnumerable<ISettingsOption> GameplaySettingsOptions { get; } = [];
}
