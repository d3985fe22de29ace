namespace Orvane.Toolkit;

/// <summary>All that the fingers do in one frame.</summary>
public readonly record struct InputInfo(int TouchCount, TouchInfo? TouchInfo, DragInfo? DragInfo, PinchInfo? PinchInfo)
{
    public bool HasValidDrag => DragInfo is { IsValid: true };
}

/// <summary>Tells the fingers of each frame; null or none when there is nothing to use. The list is valid until the next frame.</summary>
public interface IInputProvider : IDisposable
{
    OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; }
}
