using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>Puts the experience multiplier and the theme of the current event in force. Its answers are those of the last refresh.</summary>
public interface IGameEventHelper
{
    bool IsGameEventActive();
    bool IsGameEventReminder();
    void RefreshGameEventState();
}

/// <inheritdoc cref="IGameEventHelper"/>
public sealed class GameEventHelper(IExpMultiplierSetter multiplierSetter, IGameEventThemeSetter themeSetter, IGameEventsManager manager)
    : OrvaneObject, IGameEventHelper
{
    private const int DefaultMultiplier = 1;

    private bool isGameEventActive;
    private bool isGameEventReminder;

    public bool IsGameEventActive() => isGameEventActive;

    public bool IsGameEventReminder() => isGameEventReminder;

    public void RefreshGameEventState()
    {
        (isGameEventActive, isGameEventReminder) = (manager.IsGameEventActive(), manager.IsGameEventReminder());
        multiplierSetter.SetExpMultiplier(isGameEventActive ? manager.GetExpMultiplier() : DefaultMultiplier);
        if (!isGameEventActive && !isGameEventReminder) themeSetter.ResetTheme();
        else if (manager.GetCurrentThemeConfig() is { Count: > 0 } theme) themeSetter.SetGameEventTheme(theme);
    }
}

[AutoRegister]
public sealed class GameEventHelperService : OrvaneService<GameEventHelper>
{
    public override Type[] Interfaces { get; } = [typeof(IGameEventHelper)];

    protected override void OnStart() =>
        Service = new GameEventHelper(GetDependency<IExpMultiplierSetter>(), GetDependency<IGameEventThemeSetter>(), GetDependency<IGameEventsManager>());
}
