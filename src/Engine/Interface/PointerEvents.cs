using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>One press of a finger or mouse button, from down to up. Its place stays live meanwhile.</summary>
public sealed class Press(int pointer, Vector2 position)
{
    public int Pointer { get; } = pointer;

    public Vector2 StartPosition { get; } = position;
    public Vector2 Position { get; internal set; } = position;

    /// <summary>The way since the last frame, in logical pixels.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The way since the press began.</summary>
    public Vector2 TotalDelta => Position - StartPosition;

    public bool IsDown { get; internal set; } = true;
    public bool IsDragging { get; internal set; }

    /// <summary>Turns of the wheel since the last frame, up is positive.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The same for a wheel or touchpad that goes sideways; right is positive.</summary>
    public float SideWheel { get; internal set; }

    /// <summary>The node that takes the drags of this press.</summary>
    public Node? DragNode { get; internal set; }
}

/// <summary>Hears a press on its node or below, unless something nearer has taken it.</summary>
public interface IPointerDown { void OnPointerDown(Press press); }

public interface IPointerUp { void OnPointerUp(Press press); }

public interface IPointerEnter { void OnPointerEnter(Press press); }

public interface IPointerExit { void OnPointerExit(Press press); }

/// <summary>Hears a press that began and ended on the same element without becoming a drag.</summary>
public interface IPointerClick { void OnPointerClick(Press press); }

public interface IDragBegin { void OnDragBegin(Press press); }

public interface IDrag { void OnDrag(Press press); }

public interface IDragEnd { void OnDragEnd(Press press); }

public interface IWheel { void OnWheel(Press press); }

/// <summary>Hears that the element has become the selected one, or no longer is.</summary>
public interface ISelectable { void OnSelected(); void OnDeselected(); }
