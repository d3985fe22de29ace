using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tours.Tests;

/// <summary>
/// What a player sees of the interface. A thing is named by the whole text of a label, by the name of a node, or by the
/// class of one of its components; "ExitPopup/Yes" is a thing anywhere inside another.
/// </summary>
public static class Sight
{
    public static bool Shows(string thing) => Find(thing).Any();

    public static IEnumerable<Node> Find(string thing)
    {
        var steps = thing.Split('/');
        return Node.FindComponents<Rectangle>().Select(static rectangle => rectangle.Node)
            .Where(node => (node.Get<Text>()?.Content == thing || Answers(node, steps[^1]) && LiesIn(node.Parent, steps.AsSpan(..^1))) && IsSeen(node));
    }

    /// <summary>The middle of the node, if a tap there would reach it or the control that it belongs to.</summary>
    public static Vector2? PlaceToTap(Node node)
    {
        var at = MiddleOf(node);
        var control = node.GetInParents<Control>();
        if (control is { CanReact: false } || HitTest.Topmost(at) is not { } hit) return null;

        return hit.Node.IsWithin(control?.Node ?? node) || control is null && node.IsWithin(hit.Node) ? at : null;
    }

    public static Vector2 MiddleOf(Node node) => HitTest.ToScreen(HitTest.CanvasOf(node), node.ToWorld(new Vector3(node.Rectangle!.Local.Center, 0)));

    /// <summary>The labels and controls that are on the screen, a line each.</summary>
    public static string Describe() => string.Join('\n',
        from rectangle in Node.FindComponents<Rectangle>()
        let node = rectangle.Node
        let text = node.Get<Text>()?.Content
        where (!string.IsNullOrEmpty(text) || node.Get<Control>() is not null) && IsSeen(node)
        let at = MiddleOf(node)
        select $"  {node.Path} ({at.X:0}, {at.Y:0}){(text is null ? PlaceToTap(node) is null ? " out of reach" : "" : $" \"{text}\"")}");

    /// <summary>Labels that lose their end, even as small as they may become.</summary>
    public static IEnumerable<string> FindCutTexts() =>
        from text in Node.FindComponents<Text>()
        where text is { MaximumLines: > 0, Overflow: TextOverflow.Show, Content.Length: > 0 } && IsSeen(text.Node)
        let lines = CountSmallestLines(text)
        where lines > text.MaximumLines
        select $"{text.Node.Path} \"{text.Content}\"";

    private static int CountSmallestLines(Text text)
    {
        var (size, smallest, most) = (text.FontSize, text.SmallestSize, text.MaximumLines);
        (text.FontSize, text.SmallestSize, text.MaximumLines) = (smallest > 0 ? smallest : size, 0, 0);
        var lines = text.LineCount;
        (text.FontSize, text.SmallestSize, text.MaximumLines) = (size, smallest, most);
        return lines;
    }

    private static bool Answers(Node node, string name) =>
        node.Name == name || node.Get<Text>()?.Content == name || node.Components.Any(component => component.GetType().Name == name);

    private static bool LiesIn(Node? node, ReadOnlySpan<string> steps) =>
        steps.IsEmpty || node is not null && LiesIn(node.Parent, Answers(node, steps[^1]) ? steps[..^1] : steps);

    public static bool IsSeen(Node node)
    {
        for (var above = node; above is not null; above = above.Parent)
            if (above.Get<Group>() is { Enabled: true, Alpha: < 0.05f } || above.Get<Canvas>() is { Enabled: false }) return false;

        return HitTest.CanvasOf(node) is not null && new Rect(0, 0, Screen.Width, Screen.Height).Contains(MiddleOf(node));
    }
}
