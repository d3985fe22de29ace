using Orvane.Content;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaEventsRefreshRun : IDisposable
{
    void Run();
}

public interface IMultiMetaRefresh
{
    void RunService();
}

[AutoRegisterUseCase]
public sealed class MultiMetaEventsRefreshRun : OrvaneUseCase, IMultiMetaEventsRefreshRun
{
    [Inject] private readonly IMultiMetaRefresh refresh = null!;

    public void Run() => refresh.RunService();
}

/// <summary>Lets the player into the journey at its opening level, and asks for news whenever he comes back to the game.</summary>
[AutoRegister]
public sealed class MultiMetaEventsRefresh : OrvaneObject, IMultiMetaRefresh
{
    [Inject] private readonly IApplicationPauseInfo pauseInfo = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    [Inject] private readonly IStartMultiMetaGameLevelingEvent start = null!;
    [Inject] private readonly IRefreshMultiMetaGame refresh = null!;
    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;
    [Inject] private readonly MultiMetaGameConfig config;
    [Inject] private readonly IUserState userState = null!;

    public void RunService()
    {
        if (!config.IsMultiMetaEnabled) return;

        var playerLevel = userState.ExperienceProgression.PlayerLevel;
        TryRunMultiMetaGame(playerLevel.Level);
        playerLevel.OnLevelUp += CreateHandler<int>(TryRunMultiMetaGame);
        pauseInfo.OnApplicationUnpauseEvent += CreateAsyncHandler(RefreshEvent);
        // Going from one game's window to another's pauses neither, and the lotuses of the first must show in the second.
        applicationEvents.OnApplicationFocused += CreateAsyncHandler(RefreshEvent);
    }

    private void TryRunMultiMetaGame(int level)
    {
        if (multiMetaGame.IsAvailable()) return;

        using var forced = new ForceDeveloperBackendConnectionHelper();
        if (level >= config.MinLevelForFTUE || forced.AreForceFtueRequirementsDisabled) start.EnableMultiMetaGame();
    }

    private async Task RefreshEvent()
    {
        await Async.DelayFrame();
        refresh.Refresh(withHighPriority: true);
    }
}
