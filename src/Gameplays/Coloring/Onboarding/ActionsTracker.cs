using System.Diagnostics;
using Orvane.Engine.Json;

namespace Orvane.Gameplays.Coloring;

public enum DragType { Coloring = 0, Moving = 1 }

/// <summary>Follows what new players do with the picture.</summary>
public interface IActionsTracker : IDisposable
{
    void Track(InputController inputController, ColoringController coloringController, ColorButtonsController colorButtonsController, ArtProgressManager artProgressManager);
}

/// <inheritdoc cref="IActionsTracker"/>
public sealed class ActionsTracker(PayloadBuilder payloadBuilder, EventsFlusher flusher) : OrvaneObject, IActionsTracker
{
    private JsonArray _payloads = new();
    private readonly Stopwatch _dragStopwatch = new();
    private readonly Stopwatch _actionsStopwatch = Stopwatch.StartNew();
    private ColoringController _coloringController = null!;
    private ColorButtonsController? _colorButtonsController;
    private ArtProgressManager _artProgressManager = null!;
    private Vector2 _lastDragStartPosition;

    private int Seconds => (int)_actionsStopwatch.Elapsed.TotalSeconds;

    public void Track(InputController inputController, ColoringController coloringController, ColorButtonsController colorButtonsController, ArtProgressManager artProgressManager)
    {
        (_coloringController, _colorButtonsController, _artProgressManager) = (coloringController, colorButtonsController, artProgressManager);
        inputController.OnDragStarted += CreateHandler<InputDevice, DragType, Vector2>(HandleStartDrag);
        inputController.OnDragEnded += CreateHandler<InputDevice, DragType, Vector2>(HandleEndDrag);
        inputController.OnSelectShapeTap += CreateHandler<InputDevice>(HandleSelectShape);
        inputController.OnSingleColoringTap += CreateHandler<InputDevice>(HandleSingleColoringTap);
        colorButtonsController.OnCurrentColorButtonClick.Add(HandleFocusColorFromPalette);
        colorButtonsController.OnColorButtonClicked.Add(HandleSelectColorFromPalette);
    }

    protected override void OnDispose()
    {
        Handle();
        flusher.Dispose();
        base.OnDispose();
    }

    private void HandleStartDrag(InputDevice device, DragType dragType, Vector2 position)
    {
        _dragStopwatch.Restart();
        _lastDragStartPosition = position;
    }

    private void HandleEndDrag(InputDevice device, DragType dragType, Vector2 position)
    {
        _dragStopwatch.Stop();
        HandlePayload(payloadBuilder.BuildDragPayload(device, dragType, _dragStopwatch.ElapsedMilliseconds, Vector2.Distance(_lastDragStartPosition, position), Seconds));
    }

    private void HandleSelectShape(InputDevice device) => HandlePayload(payloadBuilder.BuildShapeSelectPayload(device, Seconds));

    private void HandleSingleColoringTap(InputDevice device) => HandlePayload(payloadBuilder.BuildSingleColoringTapPayload(
        device, _artProgressManager.ArtProgress.ShapeProgresses[_coloringController.LastColoredShapeId].GetColoredPercentage(), Seconds));

    private void HandleSelectColorFromPalette(int colorID) => HandlePayload(payloadBuilder.BuildSelectColorFromPalettePayload(colorID, Seconds));

    private void HandleFocusColorFromPalette(int colorID) => HandlePayload(payloadBuilder.BuildFocusColorFromPalettePayload(colorID, Seconds));

    private void HandlePayload(JsonObject payload)
    {
        // Nobody will send what comes after the last batch.
        if (flusher.DidFlushAllEvents) return;

        _payloads.Add(payload);
        if (flusher.TryFlush(_payloads)) _payloads = new JsonArray();
        if (flusher.DidFlushAllEvents) Handle();
    }

    /// <summary>Ends the watching of the palette.</summary>
    private void Handle()
    {
        if (_colorButtonsController != null)
        {
            _colorButtonsController.OnCurrentColorButtonClick.Remove(HandleFocusColorFromPalette);
            _colorButtonsController.OnColorButtonClicked.Remove(HandleSelectColorFromPalette);
        }

        _actionsStopwatch.Stop();
    }
}
