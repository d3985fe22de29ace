using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class LayoutTests
{
    [Fact]
    public void A_column_grows_with_its_text_in_the_same_frame()
    {
        using var canvas = new TestCanvas();
        var column = canvas.Make("Column", 0, 0, 300, 0);
        var group = column.Add<VerticalGroup>();
        group.Padding = new Insets(20, 10, 20, 10);
        group.Spacing = 5;
        group.SizesWidth = true;
        group.SizesHeight = true;
        group.FillsAcross = true;
        column.Add<SizeFitter>().Height = Fit.Preferred;
        var text = canvas.Make("Text", 0, 0, 10, 10, column).Add<Text>();
        var bar = canvas.Make("Bar", 0, 0, 10, 10, column);
        bar.Add<LayoutElement>().PreferredHeight = 30;

        (text.FontSize, text.LineHeight, text.Content) = (40, 1.25f, "One");
        canvas.Host.Frame();
        Assert.Equal(10 + 50 + 5 + 30 + 10, column.Rectangle!.Height, 1);
        Assert.Equal(260, text.Rectangle.Width);

        text.Content = "One line after another, far too long for one";
        canvas.Host.Frame();
        Assert.Equal(10 + 50 * text.LineCount + 5 + 30 + 10, column.Rectangle.Height, 1);
        Assert.True(text.LineCount > 2);
        Assert.Equal(10, bar.Rectangle!.WorldBounds.YMin, 1);
    }

    [Theory]
    [InlineData(TextAlignment.Left, 10f)]
    [InlineData(TextAlignment.Center, 95f)]
    [InlineData(TextAlignment.Right, 180f)]
    public void A_row_stands_where_its_alignment_says(TextAlignment alignment, float start)
    {
        using var canvas = new TestCanvas();
        var row = canvas.Make("Row", 0, 0, 300, 50);
        var group = row.Add<HorizontalGroup>();
        (group.Padding, group.Spacing, group.Alignment) = (new Insets(10, 0, 20, 0), 10, alignment);
        var first = canvas.Make("First", 0, 0, 40, 50, row);
        canvas.Make("Hidden", 0, 0, 90, 50, row).SetActive(false);
        canvas.Make("Second", 0, 0, 50, 50, row);

        canvas.Host.Frame();

        Assert.Equal(start, first.Rectangle!.WorldBounds.XMin, 2);
    }

    [Fact]
    public void What_grows_takes_the_room_left_and_too_little_room_is_shared()
    {
        using var canvas = new TestCanvas();
        var row = canvas.Make("Row", 0, 0, 300, 50);
        row.Add<HorizontalGroup>().SizesWidth = true;
        var fixedOne = canvas.Make("Fixed", 0, 0, 10, 50, row).Add<LayoutElement>();
        (fixedOne.PreferredWidth, fixedOne.MinimumWidth) = (100, 100);
        var growing = canvas.Make("Growing", 0, 0, 10, 50, row).Add<LayoutElement>();
        (growing.PreferredWidth, growing.Grows) = (50, 1);

        canvas.Host.Frame();
        Assert.Equal((100, 200), (fixedOne.Rectangle.Width, growing.Rectangle.Width));

        row.Rectangle!.SetWidth(120);
        canvas.Host.Frame();
        Assert.Equal((100, 20), (fixedOne.Rectangle.Width, MathF.Round(growing.Rectangle.Width, 3)));
    }

    [Fact]
    public void A_grid_fills_its_rows_and_knows_its_height()
    {
        using var canvas = new TestCanvas();
        var grid = canvas.Make("Grid", 0, 0, 320, 0);
        var group = grid.Add<GridGroup>();
        (group.CellSize, group.Spacing) = (new Vector2(100, 80), new Vector2(10, 20));
        grid.Add<SizeFitter>().Height = Fit.Preferred;
        var cells = Enumerable.Range(0, 7).Select(i => canvas.Make($"{i}", 0, 0, 1, 1, grid).Rectangle!).ToArray();
        // They take no room.
        foreach (var hidden in cells[5..]) hidden.Node.SetActive(false);

        canvas.Host.Frame();

        Assert.Equal(180, grid.Rectangle!.Height);
        Assert.Equal(new Vector2(110, 0), cells[4].WorldBounds.Min);
        Assert.Equal(new Vector2(220, 100), cells[2].WorldBounds.Min);
    }
}
