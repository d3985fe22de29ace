using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>The list that the player has before them. The keys scroll it, and so does a wheel that is turned beside it.</summary>
internal static class ListInSight
{
    /// <summary>The rest of a page is still there after the next has come.</summary>
    private const float PageShare = 0.9f;

    /// <summary>Of several lists the one that shows most, unless something lies above it.</summary>
    public static ScrollView? Find()
    {
        ScrollView? found = null;
        var most = 0f;
        foreach (var list in Node.FindComponents<ScrollView>())
        {
            if (!list.IsVertical || !list.CanMove) continue;

            var view = list.View;
            var canvas = HitTest.CanvasOf(view.Node);
            var (from, to) = (Corner(view.Local.Min), Corner(view.Local.Max));
            from = Vector2.Clamp(from, Vector2.Zero, Screen.Size);
            to = Vector2.Clamp(to, Vector2.Zero, Screen.Size);
            var seen = (to.X - from.X) * (to.Y - from.Y);
            if (seen > most && Reaches((from + to) / 2, view.Node)) (found, most) = (list, seen);

            Vector2 Corner(Vector2 local) => HitTest.ToScreen(canvas, view.Node.ToWorld(new Vector3(local, 0)));
        }

        return found;
    }

    /// <summary>Hears the keys of this frame.</summary>
    public static void Step()
    {
        if (Input.KeysWentDown.Count == 0) return;

        // Lines are as long as a notch of the wheel.
        if (Input.WentDown(Key.Down)) Move(static list => list.WheelStep);
        if (Input.WentDown(Key.Up)) Move(static list => -list.WheelStep);
        if (Input.WentDown(Key.PageDown)) Move(static list => list.View.Height * PageShare);
        if (Input.WentDown(Key.PageUp)) Move(static list => -list.View.Height * PageShare);
        if (Input.WentDown(Key.End)) Move(static list => list.Overflow.Y);
        if (Input.WentDown(Key.Home)) Move(static list => -list.Overflow.Y);
    }

    private static void Move(Func<ScrollView, float> way)
    {
        if (Find() is { } list) list.GoOn(new Vector2(0, way(list)));
    }

    /// <summary>Between the things of a list one may look through to what it stands on.</summary>
    private static bool Reaches(Vector2 point, Node view) => HitTest.Topmost(point) is { Node: var hit } && (hit.IsWithin(view) || view.IsWithin(hit));
}
