using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>The part of the screen that the player works in.</summary>
public interface IInteractableAreaProvider
{
    OrvaneEventSource<Rect> OnAreaChanged { get; set; }

    Rect GetArea();
}
