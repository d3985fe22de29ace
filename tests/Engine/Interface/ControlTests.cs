using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

using Input = Engine.Input;

public class ControlTests
{
    [Fact]
    public void One_toggle_of_a_group_stays_on_however_it_is_switched()
    {
        using var canvas = new TestCanvas();
        var group = canvas.Root.Add<ToggleGroup>();
        List<string> heard = [];
        var toggles = new Toggle[3];
        for (var i = 0; i < toggles.Length; i++)
        {
            var (name, node) = ($"{i}", canvas.Make($"{i}", i * 100, 0, 100, 100));
            node.Add<Image>();
            toggles[i] = node.Add<Toggle>();
            toggles[i].Group = group;
            toggles[i].Changed.AddListener(isOn => heard.Add(name + (isOn ? "+" : "-")));
        }

        canvas.Tap(50, 50);
        canvas.Tap(50, 50);
        canvas.Tap(150, 50);
        Assert.Equal(["0+", "0-", "1+"], heard);

        toggles[2].SetSilently(true);
        Assert.Equal(3, heard.Count);
        Assert.Same(toggles[2], group.Chosen);
        Assert.False(toggles[1].IsOn);

        group.AllowsNone = true;
        canvas.Tap(250, 50);
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void An_entry_ends_before_the_click_that_took_its_focus()
    {
        using var canvas = new TestCanvas();
        List<string> heard = [];
        var entry = MakeEntry(canvas);
        entry.Changed.AddListener(text => heard.Add($"changed {text}"));
        entry.Ended.AddListener(text => heard.Add($"ended {text}"));
        var button = canvas.Make("Send", 500, 0, 100, 100);
        button.Add<Image>();
        button.Add<Button>().Clicked.AddListener(() => heard.Add("click"));

        canvas.Tap(50, 50);
        Input.ReportText("Zoë");
        canvas.Tap(550, 50);

        Assert.Equal(["changed Zoë", "ended Zoë", "click"], heard);
        Assert.Null(TextEntry.Active);
    }

    [Fact]
    public void Keys_move_select_and_delete_whole_letters()
    {
        using var canvas = new TestCanvas();
        var entry = MakeEntry(canvas);
        entry.MaximumLength = 8;
        entry.Select();
        Input.ReportText("ab😀cd");
        Input.ReportKey(Key.Left);
        Input.ReportKey(Key.Left);
        Input.ReportKey(Key.Backspace);
        Assert.Equal("abcd", entry.Value);

        Input.ReportKey(Key.Home, KeyModifiers.Shift);
        Input.ReportKey(Key.X, KeyModifiers.Command);
        Input.ReportKey(Key.End);
        Input.ReportKey(Key.V, KeyModifiers.Command);
        Assert.Equal("cdab", entry.Value);
        Assert.Equal("cdab\u200B", entry.Label!.Content);

        Input.ReportText("1234567");
        Assert.Equal("cdab1234", entry.Value);
    }

    [Fact]
    public void A_drop_down_opens_its_list_and_takes_the_choice()
    {
        using var canvas = new TestCanvas();
        var node = canvas.Make("Language", 0, 0, 100, 50);
        node.Add<Image>();
        var choice = node.Add<DropDown>();
        var list = canvas.Make("List", 0, 100, 100, 200, node);
        (list.Rectangle!.AnchorMax, list.Rectangle.SizeDelta) = (Vector2.UnitX, new Vector2(0, 200));
        list.SetActive(false);
        list.Add<VerticalGroup>();
        var row = canvas.Make("Row", 0, 0, 100, 50, list);
        row.Add<Image>();
        row.Add<Button>();
        (choice.Pattern, choice.Options) = (list, ["English", "Français"]);
        var heard = -1;
        choice.Changed.AddListener(place => heard = place);

        canvas.Tap(50, 25);
        Assert.True(choice.IsOpen);
        Assert.Equal(100, canvas.Root.Find("DropDown/List")!.Rectangle!.Width);
        // The second row from the top of the list.
        canvas.Tap(50, 225);

        Assert.Equal((1, "Français", false), (heard, choice.SelectedText, choice.IsOpen));
    }

    private static TextEntry MakeEntry(TestCanvas canvas)
    {
        var node = canvas.Make("Entry", 0, 0, 400, 100);
        node.Add<Image>();
        var entry = node.Add<TextEntry>();
        entry.Label = canvas.Make("Label", 0, 0, 400, 100, node).Add<Text>();
        return entry;
    }
}
