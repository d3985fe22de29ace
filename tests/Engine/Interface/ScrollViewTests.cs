using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class ScrollViewTests
{
    [Fact]
    public void A_drag_moves_the_list_and_beyond_its_end_it_springs_back()
    {
        using var canvas = new TestCanvas();
        var view = MakeList(canvas);
        Assert.Equal((1, 0), (view.VerticalPosition, view.ContentY));

        canvas.Touch(TouchPhase.Began, 100, 100);
        canvas.Touch(TouchPhase.Moved, 100, 200);
        canvas.Touch(TouchPhase.Moved, 100, 300);
        Assert.Equal(100, view.ContentY);
        Assert.Equal(0.9f, view.VerticalPosition, 3);

        canvas.Touch(TouchPhase.Moved, 100, 50);
        Assert.True(view.VerticalPosition > 1, "The list gives way beyond its end.");
        Assert.InRange(view.ContentY, -150, -1);
        canvas.Touch(TouchPhase.Ended, 100, 50);
        canvas.Host.Seconds(1);
        Assert.Equal(1, view.VerticalPosition, 3);
        Assert.Equal(Vector2.Zero, view.Velocity);
    }

    [Fact]
    public void Switched_off_it_rests_and_switched_on_it_goes_on_with_the_velocity_given()
    {
        using var canvas = new TestCanvas();
        var view = MakeList(canvas);
        List<float> told = [];
        view.ValueChanged.AddListener(place => told.Add(place.Y));
        view.Content!.AnchoredPosition += new Vector2(0, 500);
        canvas.Host.Frames(2);
        Assert.Equal([0.5f], told);

        view.Enabled = false;
        view.VerticalPosition = 1.2f;
        view.Velocity = new Vector2(0, 900);
        canvas.Host.Seconds(0.5);
        Assert.Equal(1.2f, view.VerticalPosition, 3);

        view.Enabled = true;
        view.VerticalPosition = 0.5f;
        view.Velocity = new Vector2(0, 600);
        canvas.Host.Seconds(0.1);
        Assert.InRange(view.ContentY, 540, 560);
        canvas.Host.Seconds(5);
        Assert.Equal(Vector2.Zero, view.Velocity);
        // All the way of a glide: the velocity by the natural logarithm of what is kept a second.
        Assert.InRange(view.ContentY, 780, 810);
    }

    [Fact]
    public void A_value_beyond_the_ends_can_be_written_and_read_and_is_told()
    {
        using var canvas = new TestCanvas();
        var view = MakeList(canvas);
        view.Ends = ScrollEnds.Free;
        List<float> heard = [];
        view.ValueChanged.AddListener(place => heard.Add(place.Y));

        view.VerticalPosition = -0.25f;

        Assert.Equal(-0.25f, view.VerticalPosition, 3);
        Assert.Equal(1250, view.ContentY, 1);
        Assert.Equal(-0.25f, Assert.Single(heard), 3);
    }

    [Fact]
    public void Keys_and_a_wheel_beside_it_move_the_list_in_sight()
    {
        using var canvas = new TestCanvas();
        var view = MakeList(canvas);
        canvas.Make("Footer", 0, 500, 500, 200).Add<Image>();
        Assert.Equal(view.WheelStep, Press(Key.Down), 1);
        Assert.Equal(view.WheelStep + 450, Press(Key.PageDown), 1);
        Assert.Equal(1000, Press(Key.End), 1);
        Assert.Equal(550, Press(Key.PageUp), 1);
        Assert.Equal(0, Press(Key.Home), 1);

        Engine.Input.ReportPointer(new Vector2(100, 600));
        Engine.Input.ReportWheel(new Vector2(0, -1));
        canvas.Host.Seconds(1);
        Assert.Equal(view.WheelStep, view.ContentY, 1);

        // A popup above it keeps both.
        canvas.Make("Dimming", 0, 0, 1080, 1920).Add<Image>();
        Assert.Equal(view.WheelStep, Press(Key.End), 1);

        float Press(Key key)
        {
            Engine.Input.ReportKey(key);
            canvas.Host.Seconds(1);
            return view.ContentY;
        }
    }

    private static ScrollView MakeList(TestCanvas canvas)
    {
        PointerInput.DragThreshold = 10;
        var node = canvas.Make("List", 0, 0, 500, 500);
        node.Add<Image>();
        var view = node.Add<ScrollView>();
        var content = canvas.Make("Content", 0, 0, 500, 1500, node).Rectangle!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (content.SizeDelta, content.AnchoredPosition) = (new Vector2(0, 1500), Vector2.Zero);
        view.Content = content;
        return view;
    }
}
