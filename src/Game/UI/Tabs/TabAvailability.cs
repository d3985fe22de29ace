using Orvane.MultiMetaGame;

namespace Orvane.UI;

public interface ITabAvailability : IDisposable
{
    bool IsTabAvailable(TabType tabName);
}

/// <summary>Whether one of the game's tabs has something to show now.</summary>
[AutoRegisterUseCase]
public sealed class TabAvailability : OrvaneUseCase, ITabAvailability
{
    public bool IsTabAvailable(TabType tabName) => tabName switch
    {
        TabType.Marowen => GetDependency<IMultiMetaGame>() is var game && (game.IsAvailable() || game.IsItTooEarlyForUserJourney()),
        _ => true,
    };
}
