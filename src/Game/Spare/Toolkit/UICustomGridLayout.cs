/*
 * Sizes and places the child rectangles in a grid where some items take two by two cells. Refresh
 * does the work when called: it sets the sizes, then turns each index into a cell position and
 * scales that by item size plus spacing. Horizontally a position is the centre of an item,
 * vertically its top, so a big item has a half column but a whole row.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

public enum HorizontalAlign
{
    Left = 0,
    Center = 1,
    Right = 2,
}

/// <summary>Lays its children out in two or three columns; in a fixed rhythm one of them is two cells wide and high.</summary>
public sealed class UICustomGridLayout : OrvaneSceneObject
{
    [Field] private Vector2 itemSize;
    [Field] private Vector2 spacing;
    [Field] private HorizontalAlign align;
    [Field] private int colums = 3;

    public void Refresh()
    {
        var items = Node.Children.Select(child => child.Rectangle!).ToList();
        // A big item also covers the gap between its cells: 100 with a spacing of 10 gives 210.
        for (var index = 0; index < items.Count; index++) items[index].SizeDelta = IsBig(index, colums) ? 2 * itemSize + spacing : itemSize;
        if (colums is not (2 or 3))
        {
            OVL.Error("Not handled");
            return;
        }

        var left = GetLeftEdge() + itemSize.X / 2;
        for (var index = 0; index < items.Count; index++)
        {
            var place = (colums == 2 ? GetCellOfTwo(index) : GetCellOfThree(index)) * (itemSize + spacing);
            items[index].AnchoredPosition = new Vector2(left + place.X, -place.Y);
        }
    }

    public bool IsBig(int index, int columns)
    {
        if (columns == 2) return index % 3 == 2;
        if (columns == 3) return IsCustomRow(index, columns) && index % 3 == GetBigSlot(index / 3);

        OVL.Error("For this column count Big objects are not handled");
        return false;
    }

    public int GetRowIndex(int index, int columns)
    {
        // With two columns this is the row of cells: items 0 to 3 give 0, 0, 1, 3, as the big item
        // fills two rows. With three columns it is the group of three items instead.
        if (columns == 2) return index % 3 == 0 ? index : index - 1;
        if (columns == 3) return index / 3;

        OVL.Error("Not handled");
        return 0;
    }

    public bool IsCustomRow(int index, int columns) => GetRowIndex(index, columns) % 2 == 1;

    /// <summary>
    /// Rows 1, 5, 9 have the big item last and rows 3, 7, 11 first, so it changes sides.
    /// </summary>
    private static int GetBigSlot(int row) => row / 2 % 2 == 0 ? 2 : 0;

    private float GetLeftEdge()
    {
        var width = itemSize.X * colums + spacing.X * (colums - 1);
        return align switch
        {
            HorizontalAlign.Left => -Rectangle.Width / 2,
            HorizontalAlign.Center => -width / 2,
            _ => Rectangle.Width / 2 - width,
        };
    }

    private Vector2 GetCellOfTwo(int index) => new(IsBig(index, 2) ? 0.5f : index % 2, GetRowIndex(index, 2));

    private Vector2 GetCellOfThree(int index)
    {
        var (row, slot) = Math.DivRem(index, 3);
        // A plain and a custom row together are three cells high, hence 1.5 each: row 2 starts at
        // 3.
        if (!IsCustomRow(index, 3)) return new Vector2(slot, row * 1.5f);

        var top = 1 + (row - 1) * 1.5f;
        // The two small items are stacked in the column that the big one leaves free.
        if (GetBigSlot(row) == 0) return slot == 0 ? new Vector2(0.5f, top) : new Vector2(2, top + slot - 1);
        return slot == 2 ? new Vector2(1.5f, top) : new Vector2(0, top + slot);
    }
}
