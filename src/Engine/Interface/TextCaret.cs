using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>The blinking line where the next letter goes, and the tint of what is selected.</summary>
internal sealed class TextCaret : Graphic
{
    private const float BlinkSeconds = 0.53f;

    /// <summary>Between the caret and the hint.</summary>
    private const float Gap = 6;

    private Text? label;
    private Text? hint;
    private int place;
    private (int Start, int End) selection;
    private double shownAt;
    private bool isLit = true;

    internal override Surface? Surface => null;

    /// <param name="shownHint">What stands there while nothing is written: the caret waits before it, and not in its middle.</param>
    public void Show(Text text, int caret, (int Start, int End) selected, Text? shownHint)
    {
        (label, place, selection, hint) = (text, caret, selected, shownHint);
        (shownAt, isLit) = (GameTime.UnscaledNow, true);
        MarkStale();
    }

    protected override void OnUpdate()
    {
        var lit = (int)((GameTime.UnscaledNow - shownAt) / BlinkSeconds) % 2 == 0;
        if (lit == isLit) return;

        isLit = lit;
        MarkStale();
    }

    protected override void Build(Shape shape)
    {
        if (label is null || label == null) return;

        shape.OwnsColors = true;
        var color = label.Color;
        var at = label.GetCaret(place);
        if (hint != null) at = at with { Min = at.Min with { X = label.Node.FromWorld(hint.Node.ToWorld(new Vector3(hint.GetCaret(0).Min, 0))).X - Gap } };
        if (selection.Start != selection.End)
        {
            var (from, to) = (label.GetCaret(selection.Start), label.GetCaret(selection.End));
            shape.Add(new Rect(from.Min, new Vector2(to.XMin - from.XMin, from.Height)), new Rect(0, 0, 1, 1), color with { A = 0.2f });
        }

        if (isLit) shape.Add(new Rect(at.Min, new Vector2(4, at.Height)), new Rect(0, 0, 1, 1), color);
    }
}
