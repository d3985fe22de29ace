using System.Numerics;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IStartTutorialUseCase : IDisposable
{
    bool IsTutorialGoingToStart();
    Task TryStartTutorial(Action<TabType> openTab, Action handClicked, Func<Vector2> tutorialHandPosition);
}

public interface ITutorialState : IDisposable
{
    bool IsFinished();
}

/// <summary>Introduces the journey, once, to a player who has not set out in any game.</summary>
[AutoRegisterUseCase]
public sealed class StartTutorialUseCase : OrvaneUseCase, IStartTutorialUseCase, ITutorialState
{
    [Inject] private readonly MultiMetaGameTutorialConfig _config;
    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;
    private readonly PrefsValue<bool> _isTutorialFinished = new("StartTutorialUseCase_isTutorialFinished", false);

    /// <summary>Once due, it stays so on the first level: neither its own lotuses nor the head start after an event that ran out are progress.</summary>
    private readonly PrefsValue<bool> isDue = new("StartTutorialUseCase_isDue", false);

    [LogEvent("MultiMetaGameTutorial", "TutorialFinished")]
    public OrvaneEventSource OnTutorialFinished { get; set; } = new();

    [LogEvent("MultiMetaGameTutorial", "TutorialStarted")]
    public OrvaneEventSource OnTutorialStarted { get; set; } = new();

    public bool IsFinished() => _isTutorialFinished.Value;

    public bool IsTutorialGoingToStart()
    {
        if (IsFinished()) return false;
        if (isDue.Value) return multiMetaGame.CurrentLevel == 1;

        using var progression = CreateUseCase<IMultiMetaGameProgressionInfo>();
        return isDue.Value = !progression.HasAnyProgress();
    }

    public async Task TryStartTutorial(Action<TabType> openTab, Action handClicked, Func<Vector2> tutorialHandPosition)
    {
        if (!IsTutorialGoingToStart())
        {
            OVL.Info($"Tutorial skipped, was finished?: {IsFinished()}");
            return;
        }

        OnTutorialStarted.Invoke();
        using var component = CreateComponent<IMultiMetaGameTutorialComponent>();
        await Async.WaitFor(component.Controller.Start(openTab, handClicked, tutorialHandPosition, _config.AppsToShowToShowInTutorial));
        _isTutorialFinished.Value = true;
        OnTutorialFinished.Invoke();
    }
}
