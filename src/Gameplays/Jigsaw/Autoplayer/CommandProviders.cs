namespace Orvane.Gameplays.Jigsaw;

/// <summary>Makes a command for a timeline of what a player does. It works only when it is run, and takes the same roads as a finger.</summary>
public interface ICommandProvider
{
    Action GetCommand<T>(T parameter);
}

/// <summary>A provider for the one type of parameter that it understands.</summary>
/// <param name="complaint">Of another type: given that type, the provider and the right type.</param>
public abstract class CommandProvider<TParameter>(string complaint, string acceptedType = "") : ICommandProvider
{
    protected const string UseParameterWithType = "Object type {0} is not supported in {1}, use parameter with type {2}";
    protected const string UseParameterType = "Object type {0} is not supported in {1}, use parameter type {2}";

    public Action GetCommand<T>(T parameter) => parameter is TParameter accepted
        ? () => Run(accepted)
        : throw new NotSupportedException(string.Format(complaint, typeof(T).FullName, GetType().Name, acceptedType));

    protected abstract void Run(TParameter parameter);
}

public static class ScreenSizeProvider
{
    public static Vector2 GetScreenSize() => Screen.Size;
}

public sealed class ScrollMoveByPieceCommandProvider(IScrollMover scroll) : CommandProvider<PieceID>(UseParameterWithType, typeof(PieceID).FullName!)
{
    protected override void Run(PieceID piece) => scroll.MoveBy(piece);
}

public sealed class CameraMoveByPieceCommandProvider(ICameraZoom camera, ISlotPositionProvider slots)
    : CommandProvider<PieceID>(UseParameterWithType, typeof(PieceID).FullName!)
{
    protected override void Run(PieceID piece) => camera.MoveToPosition(slots.GetSlotPosition(piece), Chance.Shared.Range(3, 9) * 0.1f);
}

public sealed class ExtractionCommandProvider(IScrollItemsManipulator scroll, PieceExtractedFromScrollToBoard pieceExtractedFromScrollToBoard)
    : CommandProvider<PieceID>(UseParameterType, nameof(PieceID))
{
    protected override void Run(PieceID piece)
    {
        scroll.HideItem(piece);
        pieceExtractedFromScrollToBoard.Execute(piece, ScreenSizeProvider.GetScreenSize() / 2);
    }
}

/// <summary>Drags the piece in the hand to a point that depends on its slot, and lets go.</summary>
public abstract class PiecePlacingCommandProvider(IGameAreaInputHandler hand, ICamera camera, ISlotPositionProvider slots)
    : CommandProvider<PieceID>(UseParameterType, nameof(PieceID))
{
    protected override void Run(PieceID piece)
    {
        // Only the end of the drag counts, and its start must never be the same point.
        var end = Aim(camera.TranslateWorldPositionToPixels(slots.GetSlotPosition(piece)));
        hand.OnDragged(new DragInfo(end - Vector2.One, end));
        hand.OnTouchUp();
    }

    protected abstract Vector2 Aim(Vector2 slotOnScreen);
}

public sealed class CorrectPiecePlacingCommandProvider(IGameAreaInputHandler hand, ICamera camera, ISlotPositionProvider slots)
    : PiecePlacingCommandProvider(hand, camera, slots)
{
    /// <summary>The piece floats above the finger, so the finger aims lower.</summary>
    protected override Vector2 Aim(Vector2 slotOnScreen) => slotOnScreen - PieceOffsetCalculator.GetPieceOffset();
}

public sealed class IncorrectPiecePlacingCommandProvider(IGameAreaInputHandler hand, ICamera camera, ISlotPositionProvider slots)
    : PiecePlacingCommandProvider(hand, camera, slots)
{
    /// <summary>At the edge of the screen that is opposite the slot.</summary>
    protected override Vector2 Aim(Vector2 slotOnScreen)
    {
        var middle = ScreenSizeProvider.GetScreenSize() / 2;
        return slotOnScreen == middle ? 2 * middle : middle - middle * Vector2.Normalize(slotOnScreen - middle);
    }
}

public sealed class ScrollMovedCommand(IScrollMover scroll)
    : CommandProvider<float>("Object type {0} is not supported in {1}, use parameter with type float")
{
    protected override void Run(float screenWidths) => scroll.SetDistanceFromLeftEdge(screenWidths);
}

public sealed class CameraMoveCommand(ICameraViewport camera) : CommandProvider<CameraMoveCommand.Viewport>(UseParameterWithType, nameof(Viewport))
{
    /// <summary>Two corners of the view, as x and z on the board.</summary>
    public readonly record struct Viewport(Vector2 BottomLeft, Vector2 TopRight);

    protected override void Run(Viewport view) => camera.SetPositionLookingAtViewport(view.TopRight.AtHeight(0), view.BottomLeft.AtHeight(0));
}

/// <summary>The five moves of a play. A random run names tray and camera by a piece, a replay by the recorded values.</summary>
public sealed record CommandProviders(
    ICommandProvider Scroll, ICommandProvider Camera, ICommandProvider Extraction, ICommandProvider IncorrectDrop, ICommandProvider CorrectDrop)
{
    public static CommandProviders ByPiece(ComponentsImplementers parts, PieceExtractedFromScrollToBoard extraction)
    {
        var (hand, slots) = (parts.InteractablePieceOnBoard.GameAreaInputHandler, parts.SlotPositionProvider);
        return new CommandProviders(
            new ScrollMoveByPieceCommandProvider(parts.Scroll), new CameraMoveByPieceCommandProvider(parts.Camera, slots),
            new ExtractionCommandProvider(parts.Scroll, extraction), new IncorrectPiecePlacingCommandProvider(hand, parts.Camera, slots),
            new CorrectPiecePlacingCommandProvider(hand, parts.Camera, slots));
    }

    public static CommandProviders ByRecord(ComponentsImplementers parts, PieceExtractedFromScrollToBoard extraction) =>
        ByPiece(parts, extraction) with { Scroll = new ScrollMovedCommand(parts.Scroll), Camera = new CameraMoveCommand(parts.Camera) };
}
