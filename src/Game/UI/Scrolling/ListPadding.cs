using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI;

/// <summary>The measures that all lists of the menu share.</summary>
public static class ListPadding
{
    /// <summary>The size of a picture of which two rows fit below the head of a collection.</summary>
    private const float LargestOfTwoRows = 664;

    public static float Side => DBs.MenuViewsLayoutDB.MenuContentPadding;
    public static float Spacing => DBs.MenuViewsLayoutDB.MenuContentSpacing;

    /// <summary>The padding on all four sides, and more above.</summary>
    public static LayoutMargin Around(float upPaddingOffset = 0) => new(Side, Side + upPaddingOffset, Side, Side);

    /// <summary>Two pictures stand side by side in each column: six on a screen of 16:9. Of more than four columns a collection has no design.</summary>
    public static int PictureColumns => Math.Min(4, ColumnsOf(1090));

    /// <summary>One collection a column: four on a screen of 16:9.</summary>
    public static int CollectionColumns => ColumnsOf(860);

    /// <summary>On a wide screen all pictures of a small collection are in sight, in two rows of four.</summary>
    public static int ColumnsFor(int pictures) => FitsWhole(pictures) ? 2 : PictureColumns;

    /// <summary>What the pictures of a collection leave free on either side.</summary>
    public static float SideFor(int pictures) => FitsWhole(pictures) ? Math.Max(Side, (Screen.Width - 4 * LargestOfTwoRows - 3 * Spacing) / 2) : Side;

    private static bool FitsWhole(int pictures) => Screen.IsWide && pictures <= 8;

    private static int ColumnsOf(float width) => Math.Max(1, (int)MathF.Round((Screen.Width - 2 * Side + Spacing) / (width + Spacing)));

    /// <summary>A column on the content of a scroll view. It grows downwards, so that what the player sees stays in place.</summary>
    public static VerticalLayout AddViewLayout(Rectangle contentHolder)
    {
        var layout = contentHolder.Node.Add<VerticalLayout>();
        layout.SetVerticalAlignment(ChildsAlignment.UpperLeft);
        layout.Spacing = Side;
        return layout;
    }

    /// <summary>Makes the content at least a little longer than its viewport, so that it can always be pulled.</summary>
    public static void TryFixBottomPadding(this LayoutContainer content, LayoutMargin padding, ScrollView scrollRect)
    {
        content.SetPaddingWithBottomOffset(padding, 0);
        if (scrollRect.Overflow.Y < 1) content.SetPaddingWithBottomOffset(padding, 1 - scrollRect.Overflow.Y);
    }

    private static void SetPaddingWithBottomOffset(this LayoutContainer content, LayoutMargin padding, float offset) =>
        content.Padding = padding with { Down = padding.Down + offset };
}
