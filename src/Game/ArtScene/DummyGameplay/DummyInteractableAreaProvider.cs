using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>The player works in all of a rectangle of the interface.</summary>
public sealed class DummyInteractableAreaProvider(Rectangle safeAreaTransform) : IInteractableAreaProvider
{
    public OrvaneEventSource<Rect> OnAreaChanged { get; set; } = new();

    public Rect GetArea() => safeAreaTransform.WorldBounds;
}
