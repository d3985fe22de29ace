namespace Orvane.ArtScene.NewGameTemplate;

public interface IGameState
{
    OrvaneEventSource OnFinished { get; set; }
}

/// <summary>The place of the game's rules.</summary>
public sealed class GameStateManager : OrvaneObject, IGameState
{
    public OrvaneEventSource OnFinished { get; set; } = new();
}

public interface IGameStartUseCase : IDisposable
{
    /// <summary>Answers the player's gestures until the game is finished.</summary>
    Task RunGame(IGameState gameState);
}

public sealed class GameStartUseCase : OrvaneUseCase, IGameStartUseCase
{
    public Task RunGame(IGameState gameState)
    {
        GetDependency<IGameplayDragEvents>().OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((from, _) => Async.Run(() => Drag(from)));
        GetDependency<IGameplayPinchEvents>().OnPinchStarted += CreateHandler<GameplayPinchInfo>(_ => Async.Run(Pinch));
        return Async.WaitFor(gameState.OnFinished);
    }

    private async Task Drag(ScreenPosition from)
    {
        using var drag = CreateUseCase<IScreenDragUseCase>();
        await Async.WaitFor(drag.StartDrag(from));
    }

    private async Task Pinch()
    {
        using var pinch = CreateUseCase<IBoardPinchUseCase>();
        await Async.WaitFor(pinch.StartBoardPinch());
    }
}

/// <summary>Decides what a drag moves. Here that is always the board.</summary>
public interface IScreenDragUseCase : IDisposable
{
    Task StartDrag(ScreenPosition from);
}

public sealed class ScreenDragUseCase : OrvaneUseCase, IScreenDragUseCase
{
    public async Task StartDrag(ScreenPosition from)
    {
        using var drag = CreateUseCase<IBoardDragUseCase>();
        await Async.WaitFor(drag.DragBoard());
    }
}
