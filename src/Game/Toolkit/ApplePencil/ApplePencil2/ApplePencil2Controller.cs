/*
 * Listens to the input provider and raises two events: a double tap as the player's chosen action,
 * and a touch as a Pen parsed from text. The controller keeps its own copy of the choice and reads
 * it at each tap, so a changed choice must reach it through SetCustomAction.
 */
using System.Globalization;
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Turns what the stylus reports into touches, and into the action that the player has chosen.</summary>
public sealed class ApplePencil2Controller : OrvaneObject
{
    private const int PixelsPerPoint = 2;

    private DoubleTapCustomAction _action;

    public ApplePencil2Controller(OrvaneApplePencil2InputProvider inputProvider, DoubleTapCustomAction action)
    {
        _action = action;
        inputProvider.OnDoubleTap.Add(_ => OnDoubleTap.Invoke(_action));
        inputProvider.OnTouchDataBegan.Add(text => NewTouchDataArrived(text, TouchPhase.Began));
        inputProvider.OnTouchesDataEnded.Add(text => NewTouchDataArrived(text, TouchPhase.Ended));
        inputProvider.OnTouchesDataMoved.Add(text => NewTouchDataArrived(text, TouchPhase.Moved));
        // A cancelled touch is told as ended; here Cancelled is what unreadable text gives.
        inputProvider.OnTouchesDataCancelled.Add(text => NewTouchDataArrived(text, TouchPhase.Ended));
    }

    public OrvaneEventSource<DoubleTapCustomAction> OnDoubleTap { get; set; } = new();
    public OrvaneEventSource<Pen> OnTouchDataChanged { get; set; } = new();

    public void SetCustomAction(DoubleTapCustomAction action) => _action = action;

    private void NewTouchDataArrived(string text, TouchPhase phase)
    {
        // Expects pressure, altitude, azimuth, x and y. Pieces that are not numbers drop out, such
        // as the empty one after a closing semicolon, and fewer than five numbers give a cancelled
        // pen. Points become pixels and Y is turned over: on a screen 2000 high, x 100 and y 200
        // become (200, 1600).
        float[] numbers = [.. text.Split(';').Select(part => float.TryParse(part, CultureInfo.InvariantCulture, out var value) ? value : (float?)null).OfType<float>()];
        OnTouchDataChanged.Invoke(numbers is [var pressure, var altitude, var azimuth, var x, var y, ..]
            ? new Pen(phase, new Vector2(PixelsPerPoint * x, Screen.Height - PixelsPerPoint * y), pressure, altitude, azimuth, IsHovering: false)
            : new Pen(TouchPhase.Cancelled, Vector2.Zero, 0, 0, 0, IsHovering: false));
    }
}
