namespace Orvane.Gameplays.Coloring;

/// <summary>What happens in the drawing window. Places are those of the trail's world, lengths those of the finger's path.</summary>
public sealed class InputActions
{
    public MutableAction<Vector3> OnDragBegin { get; } = new();
    public MutableAction<Vector3> OnDrag { get; } = new();
    public MutableAction OnDragEnded { get; } = new();
    public MutableAction<float> OnSwipe { get; } = new();
    public MutableAction<Vector3, float> OnTap { get; } = new();

    /// <summary>The window stands still. A press that is older, such as the second of a double click on the picture, is not meant for it.</summary>
    public bool IsWindowReady { get; set; }
}
