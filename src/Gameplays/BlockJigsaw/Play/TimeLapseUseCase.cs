namespace Orvane.Gameplays.BlockJigsaw;

public interface ITimeLapseUseCase : IDisposable
{
    OrvaneEventSource OnAnimationFinished { get; set; }

    Task PlayTimelapse();
}

[AutoRegisterUseCase]
public sealed class TimeLapseUseCase : OrvaneUseCase, ITimeLapseUseCase
{
    [Inject] private readonly IBoardAnimations _boardAnimations = null!;

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    public async Task PlayTimelapse()
    {
        await Async.WaitFor(_boardAnimations.PlayTimelapse());
        OnAnimationFinished.Invoke();
    }
}
