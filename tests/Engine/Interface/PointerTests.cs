using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class PointerTests
{
    private sealed class Listener : Behaviour, IPointerDown, IPointerUp, IPointerExit, IDragBegin, IDrag, IDragEnd
    {
        public List<string> Heard { get; set; } = [];

        public void OnPointerDown(Press press) => Heard.Add("down");
        public void OnPointerUp(Press press) => Heard.Add("up");
        public void OnPointerExit(Press press) => Heard.Add("exit");
        public void OnDragBegin(Press press) => Heard.Add("begin");
        public void OnDrag(Press press) => Heard.Add($"drag {press.Delta.X}");
        public void OnDragEnd(Press press) => Heard.Add("end");
    }

    [Fact]
    public void A_tap_presses_the_topmost_button_and_a_drag_presses_none()
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        MakeButton(canvas, "below", heard);
        var above = MakeButton(canvas, "above", heard);

        canvas.Tap(50, 50);
        Assert.Equal(["above"], heard);

        canvas.Make("List", 0, 0, 500, 500).Add<Listener>();
        above.Node.SetParent(canvas.Root.Find("List"));
        canvas.Touch(TouchPhase.Began, 50, 50);
        canvas.Touch(TouchPhase.Moved, 50 + PointerInput.DragThreshold, 50);
        canvas.Touch(TouchPhase.Ended, 50, 50);
        Assert.Equal(["above"], heard);

        above.Get<Image>()!.Enabled = false;
        canvas.Host.Seconds(0.5);
        canvas.Tap(50, 50);
        Assert.Equal(["above", "below"], heard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_half_of_a_double_click_presses_nothing_that_the_first_has_uncovered(bool fadesAway)
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        MakeButton(canvas, "below", heard);
        var popup = MakeButton(canvas, "popup", heard);
        popup.Clicked.AddListener(() =>
        {
            Engine.Input.LetPressesWaitFor(popup.Node);
            popup.Node.SetActive(fadesAway);
        });

        canvas.Tap(50, 50);
        canvas.Host.Seconds(0.35);
        canvas.Tap(50, 50);
        canvas.Host.Seconds(0.15);
        popup.Node.SetActive(false);
        canvas.Host.Frames(3);
        Assert.Equal(["popup"], heard);
        // Whoever goes on clicking is heard again.
        canvas.Tap(50, 50);
        Assert.Equal(["popup", "below"], heard);
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(101, false)]
    public void A_button_that_shrinks_under_a_press_is_pressed_up_to_its_edge(float releasedAt, bool isPressed)
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        MakeButton(canvas, "button", heard).PressedScale = 0.9f;

        canvas.Touch(TouchPhase.Began, 99, 50);
        canvas.Host.Seconds(0.2);
        canvas.Touch(TouchPhase.Ended, releasedAt, 50);
        Assert.Equal(isPressed ? ["button"] : [], heard);
    }

    /// <summary>Things that are to grow out of nothing are there a moment before they are seen.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void What_is_scaled_to_nothing_takes_no_click(float wide, float high)
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        MakeButton(canvas, "below", heard);
        var holder = canvas.Make("Holder", 0, 0, 100, 100);
        MakeButton(canvas, "unseen", heard).Node.SetParent(holder);
        holder.LocalScale = new Vector3(wide, high, 1);

        canvas.Tap(50, 50);
        Assert.Equal(["below"], heard);
    }

    [Fact]
    public void Hits_of_all_canvases_come_in_the_order_of_drawing()
    {
        using var canvas = new TestCanvas();
        canvas.Root.Get<Canvas>()!.Order = CanvasOrder.Popups;
        canvas.Make("popup", 0, 0, 100, 100).Add<Image>();
        var menu = new Node("Menu");
        menu.Add<Canvas>();
        canvas.Make("tile", 0, 0, 100, 100, menu).Add<Image>();
        canvas.Make("name", 0, 0, 100, 100, menu).Add<Image>();
        var part = canvas.Make("part", 0, 0, 100, 100, menu);
        part.Add<Image>();
        part.Add<Canvas>().Enabled = false;

        Assert.Equal([("popup", 2), ("name", 1), ("tile", 0)], HitTest.At(new Vector2(50, 50)).Select(hit => (hit.Node.Name, hit.Depth)));
    }

    [Fact]
    public void A_drag_begins_at_the_threshold_and_its_way_stays_live()
    {
        using var canvas = new TestCanvas();
        PointerInput.DragThreshold = 10;
        var node = canvas.Make("Panel", 0, 0, 500, 500);
        node.Add<Image>();
        var listener = node.Add<Listener>();

        canvas.Touch(TouchPhase.Began, 100, 100);
        canvas.Touch(TouchPhase.Moved, 109, 100);
        canvas.Touch(TouchPhase.Moved, 112, 100);
        canvas.Host.Frame();
        canvas.Touch(TouchPhase.Moved, 92, 100);
        canvas.Touch(TouchPhase.Ended, 92, 100);

        Assert.Equal(["down", "begin", "drag 3", "drag -20", "up", "end", "exit"], listener.Heard);
    }

    [Theory]
    [InlineData(false, true, 1f, false)]   // not interactable: the button takes the press and does nothing
    [InlineData(true, false, 1f, true)]    // not blocking: what is behind hears it
    public void Groups_decide_who_hears_a_press(bool isInteractable, bool blocksInput, float alpha, bool goesThrough)
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        MakeButton(canvas, "below", heard);
        var panel = canvas.Make("Panel", 0, 0, 100, 100);
        MakeButton(canvas, "above", heard).Node.SetParent(panel);
        var group = panel.Add<Group>();
        (group.IsInteractable, group.BlocksInput, group.Alpha) = (isInteractable, blocksInput, alpha);

        canvas.Tap(50, 50);

        Assert.Equal(goesThrough ? ["below"] : [], heard);
    }

    [Fact]
    public void A_button_that_is_switched_off_and_on_within_a_frame_looks_on()
    {
        using var canvas = new TestCanvas();
        var button = MakeButton(canvas, "button", []);

        button.IsInteractable = false;
        button.IsInteractable = true;
        canvas.Host.Seconds(1);

        Assert.Equal(button.Tints.Normal, button.Get<Image>()!.Tint);
    }

    [Fact]
    public void Canvases_lie_by_their_order_and_masks_cut_what_can_be_hit()
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        var popup = new Node("Popup");
        popup.Add<Canvas>().Order = CanvasOrder.Popups;
        MakeButton(canvas, "popup", heard).Node.SetParent(popup);
        MakeButton(canvas, "menu", heard);

        canvas.Tap(50, 50);
        canvas.Root.Get<Canvas>()!.Order = CanvasOrder.Toasts;
        canvas.Host.Seconds(0.5);
        canvas.Tap(50, 50);
        Assert.Equal(["popup", "menu"], heard);
        Assert.Equal(["menu", "popup"], HitTest.At(new Vector2(50, 50)).Select(hit => hit.Node.Name));

        var window = canvas.Make("Window", 0, 0, 40, 40);
        window.Add<RectangleMask>();
        canvas.Root.Find("menu")!.SetParent(window);
        Assert.Equal("popup", HitTest.Topmost(new Vector2(50, 50))!.Value.Node.Name);
        Assert.Equal("menu", HitTest.Topmost(new Vector2(30, 30))!.Value.Node.Name);
    }

    [Fact]
    public void The_next_click_is_never_one_that_has_been()
    {
        using var canvas = new TestCanvas();
        var button = MakeButton(canvas, "ok", []);
        canvas.Tap(50, 50);

        var next = button.NextClick();
        canvas.Host.Frame();
        Assert.False(next.IsCompleted);
        button.Click();
        Assert.True(next.IsCompletedSuccessfully);
    }

    private static Button MakeButton(TestCanvas canvas, string name, List<string> heard)
    {
        var node = canvas.Make(name, 0, 0, 100, 100);
        node.Add<Image>();
        var button = node.Add<Button>();
        button.Clicked.AddListener(() => heard.Add(name));
        return button;
    }
}
