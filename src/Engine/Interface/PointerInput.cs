using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Turns the moves of fingers and mouse into presses, clicks and drags of interface elements.</summary>
public static class PointerInput
{
    /// <summary>Pixels that a pointer moves before a press becomes a drag.</summary>
    public static int DragThreshold { get; set; } = (int)MathF.Round(Screen.Dpi / 100 * 8);

    /// <summary>The element that was chosen last; it takes the keyboard if it can.</summary>
    public static Node? Selected { get; private set; }

    public static void Select(Node? node)
    {
        if (Selected == node) return;

        var before = Selected;
        Selected = node;
        if (before != null) before.Get<ISelectable>()?.OnDeselected();
        if (node != null) node.Get<ISelectable>()?.OnSelected();
    }

    /// <summary>Gives an event to all components of that kind on the node; whether there was one.</summary>
    public static bool Send<T>(Node? node, Press press, Action<T, Press> call) where T : class
    {
        if (node == null) return false;

        var found = false;
        for (var i = 0; i < node.Components.Count && !node.IsDestroyed; i++)
        {
            if (node.Components[i] is not T listener || listener is Behaviour { IsActiveAndEnabled: false }) continue;

            found = true;
            Guarded.Run((listener, press, call), static work => work.call(work.listener, work.press));
        }

        return found;
    }

    /// <summary>A pointer went down; for the host and for tests.</summary>
    public static void Down(int pointer, Vector2 position) { }

    public static void Move(int pointer, Vector2 position) { }

    public static void Up(int pointer, Vector2 position) { }

    /// <summary>The system took the pointer away: no click, and drags end.</summary>
    public static void Cancel(int pointer) { }

    public static void Wheel(Vector2 position, float turns) { }
}
