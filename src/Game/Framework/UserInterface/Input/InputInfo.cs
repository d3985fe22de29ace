namespace Orvane.Framework;

/// <summary>All that the fingers do in one frame.</summary>
public sealed record InputInfo(int TouchCount, TouchInfo? TouchInfo, DragInfo? DragInfo, PinchInfo? PinchInfo)
{
    public bool HasValidDrag => DragInfo is { IsValid: true };
}

/// <summary>Tells the fingers of each frame; null or none when there is nothing to use.</summary>
public interface IInputProvider : IDisposable
{
    OrvaneEventSource<IReadOnlyList<ScreenFingerInfo>?> OnInput { get; set; }
}
