/*
 * Turns the hover text of ApplePencilControllerNative into HoverInfo values and raises them as an
 * event. A loop started in the constructor runs each frame, and StartTrackingHover and
 * StopTrackingHover merely open and close its gate. Text that cannot be parsed counts as no hover.
 */
using System.Globalization;
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>A stylus above the screen.</summary>
public sealed record HoverInfo(Vector2 Position, float DistanceFromScreen, float BarrelRoll)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"Position: ({Position.X:F2}, {Position.Y:F2}), ScreenDistance: {DistanceFromScreen:F2}, Roll: {BarrelRoll:F2}");
}

public interface IHoverInformation
{
    /// <summary>Raised in each frame while tracking; empty when nothing hovers.</summary>
    OrvaneEventSource<Optional<HoverInfo>> OnHoverInfoProvided { get; set; }

    void StartTrackingHover();
    void StopTrackingHover();
}

/// <inheritdoc cref="IHoverInformation"/>
public sealed class HoverInfoProvider : OrvaneObject, IHoverInformation
{
    private const int FieldCount = 6;
    private const int HoverPhase = 2;
    private static readonly Optional<HoverInfo> NoHover = new();

    private readonly ApplePencilControllerNative _native;
    private bool _isTrackingHover;

    public HoverInfoProvider(ApplePencilControllerNative native)
    {
        // Assigned before the loop starts, because the loop reads it.
        _native = native;
        Async.Run(Track);
    }

    public OrvaneEventSource<Optional<HoverInfo>> OnHoverInfoProvided { get; set; } = new();

    public void StartTrackingHover() => _isTrackingHover = true;

    public void StopTrackingHover() => _isTrackingHover = false;

    /// <summary>
    /// Scales from points to pixels and flips y to count from the bottom. On a screen 1000 high,
    /// "100,200,0.5,1.2,0.3,2" gives position (200, 600), roll 0.5 and distance 0.3. The fourth
    /// field is not read, and a phase other than 2 gives no hover.
    /// </summary>
    internal static Optional<HoverInfo> ParseHoverData(string text)
    {
        // Without a stylus this is the answer of every frame.
        if (text.AsSpan().Count(',') != FieldCount - 1) return NoHover;

        var fields = text.Split(',');
        if (!int.TryParse(fields[5], out var phase) || phase != HoverPhase) return NoHover;
        if (!Read(fields[0], out var x) || !Read(fields[1], out var y) || !Read(fields[2], out var roll) || !Read(fields[4], out var distance)) return NoHover;

        return new(new HoverInfo(new Vector2(x * 2, Screen.Height - y * 2), distance, roll));

        // The invariant culture matches the writer; a culture with decimal commas would misread
        // "0.5".
        static bool Read(string field, out float value) => float.TryParse(field, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
    }

    private Task Track() => Async.EachFrame(() =>
    {
        if (_isTrackingHover) OnHoverInfoProvided.Invoke(ParseHoverData(_native.GetHoverRawData()));
    });
}
