/*
 * Builds an opened list under the owner's canvas: a clear button that fills it and closes the
 * list, and above that a copy of the pattern with one row for each option. The caller keeps the
 * returned root and destroys it to close the list.
 */
using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>The opened list of a drop-down, above everything else; a tap beside it closes it.</summary>
internal static class DropDownList
{
    public static Node Make(DropDown owner, Node pattern)
    {
        var canvas = HitTest.CanvasOf(owner.Node)?.Root.Node ?? owner.Node;
        var root = new Node("DropDown");
        root.SetParent(canvas, keepWorldPlacement: false);
        root.Add<Rectangle>().Inset(default);
        var own = root.Add<Canvas>();
        (own.OverridesOrder, own.Order) = (true, CanvasOrder.DropDownList);
        root.Add<Image>().Color = Color.Clear;
        root.Add<Button>().Clicked.AddListener(owner.Close);

        var list = pattern.Copy(pattern.Parent);
        // Size and position are read before the new parent and anchors can change them.
        var (rectangle, size, place) = (list.Rectangle!, list.Rectangle!.Size, list.Position);
        list.SetParent(root);
        // It hung on the field; now it keeps place and size on its own.
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.SizeDelta) = (Vector2.Zero, Vector2.Zero, size);
        list.Position = place;
        list.SetActive(true);
        var first = list.GetInChildren<Button>(includeInactive: true) ?? throw new InvalidOperationException($"The list of '{owner.Node.Path}' has no button to copy for its rows.");
        for (var i = 0; i < owner.Options.Count; i++)
        {
            // The row's listener needs its own copy; the loop variable is shared and would hold
            // the option count by the time of a tap.
            var choice = i;
            var row = first.Node.Copy(first.Node.Parent, owner.Options[i]);
            row.SetActive(true);
            if (row.GetInChildren<Text>(includeInactive: true) is { } label) label.Content = owner.Options[i];
            if (row.Find("Mark") is { } mark) mark.SetActive(i == owner.Selected);
            row.Get<Button>()!.Clicked.AddListener(() =>
            {
                // Closing comes first, so listeners of Changed already find the list closed.
                owner.Close();
                owner.Selected = choice;
            });
        }

        first.Node.SetActive(false);
        return root;
    }
}
