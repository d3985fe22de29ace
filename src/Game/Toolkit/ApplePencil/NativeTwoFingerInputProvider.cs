/*
 * Reads the positions of two touching fingers from the text of ApplePencilControllerNative, afresh
 * on each call. Both points must parse, otherwise the result is empty.
 */
using System.Globalization;
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Two fingers as a stylus plug-in sees them.</summary>
public interface INativeTouch
{
    bool IsEnabled { get; }

    /// <summary>Always two positions, or none.</summary>
    Optional<List<Vector2>> GetTouchPositions();
}

/// <inheritdoc cref="INativeTouch"/>
public sealed class NativeTwoFingerInputProvider(ApplePencilControllerNative applePencilControllerNative) : OrvaneObject, INativeTouch
{
    [Inject] private readonly ApplePencilConfig _config;
    private readonly ApplePencilControllerNative _applePencilControllerNative = applePencilControllerNative;

    public bool IsEnabled => _config.ArePencilHoverAndHapticViewEnabled;

    public Optional<List<Vector2>> GetTouchPositions() => ParseTwoFingerPositions(_applePencilControllerNative.GetRawTouchPositions());

    /// <summary>
    /// On a screen 1000 high, "100,200|300,400" gives (100, 800) and (300, 600). An empty text
    /// splits into one part and so gives no positions.
    /// </summary>
    internal static Optional<List<Vector2>> ParseTwoFingerPositions(string text) =>
        text.Split('|') is [var first, var second] && ParsePoint(first) is { } one && ParsePoint(second) is { } other ? new([one, other]) : new();

    /// <summary>
    /// Null unless there are exactly two numbers. The text counts y from the top, the result from
    /// the bottom.
    /// </summary>
    private static Vector2? ParsePoint(string text) =>
        text.Split(',') is [var x, var y]
        && float.TryParse(x, NumberStyles.Float, CultureInfo.InvariantCulture, out var fromLeft)
        && float.TryParse(y, NumberStyles.Float, CultureInfo.InvariantCulture, out var fromTop)
            ? new Vector2(fromLeft, Screen.Height - fromTop)
            : null;
}
