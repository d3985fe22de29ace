using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Hands on the part of the screen that the art scene leaves free.</summary>
public sealed class SafeAreaRequestor : ISafeAreaAdjuster
{
    public OrvaneEventSource<Rect> OnSafeAreaChanged { get; set; } = new();

    public void AdjustToRect(SafeAreaInfo safeAreaInfo) => OnSafeAreaChanged.Invoke(safeAreaInfo.Rect);
}
