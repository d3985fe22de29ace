using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class DocumentTests
{
    private const string Tree = """
        <box name="popup" class="popup">
          <box name="sheet" class="sheet">
            <label class="title" text="Start over?" />
            <button name="close-button" class="soft" text="Keep" />
          </box>
        </box>
        """;

    private const string Styles = """
        .popup { width: 100%; height: 100%; justify: center; align: center; transition: 0.3s linear }
        .popup--hidden { opacity: 0 }
        .sheet { width: 600; padding: 40 60; gap: 20; color: #112233 }
        #close-button { height: 100 }
        .theme-dark .title { color: #FFEEDD }
        """;

    [Fact]
    public void Elements_stand_as_the_styles_say()
    {
        using var canvas = new TestCanvas();
        var document = Build(canvas);

        var sheet = document.Root!.Find("sheet")!.Node.Rectangle!;
        var label = document.Root.FirstLabel!.Node.Rectangle!;
        var button = document.Root.Find("close-button")!.Node.Rectangle!;
        Assert.Equal((600, (1080 - 600) / 2), (sheet.Width, sheet.WorldBounds.XMin));
        Assert.Equal(480, button.Width, 1);
        Assert.Equal(40 + label.Height + 20 + 100 + 40, sheet.Height, 1);
        Assert.Equal(960, sheet.WorldBounds.Center.Y, 1);
    }

    [Fact]
    public void The_end_of_a_transition_is_told_also_when_it_takes_no_time()
    {
        using var canvas = new TestCanvas();
        var root = Build(canvas).Root!;
        List<string> heard = [];
        root.TransitionEnded.AddListener(() => heard.Add("popup"));
        root.Find("sheet")!.TransitionEnded.AddListener(() => heard.Add("sheet"));

        root.AddClass("popup--hidden");
        root.Find("sheet")!.AddClass("wide");
        canvas.Host.Frames(2);
        Assert.Equal(["sheet"], heard);
        Assert.InRange(root.Node.Get<Group>()!.Alpha, 0.9f, 1);

        canvas.Host.Seconds(0.32);
        Assert.Equal(["sheet", "popup"], heard);
        Assert.Equal(0, root.Node.Get<Group>()!.Alpha);
    }

    [Fact]
    public void Classes_above_and_inline_values_change_the_look()
    {
        using var canvas = new TestCanvas();
        var root = Build(canvas).Root!;
        var label = root.FirstLabel!;
        Assert.Equal(Color.Parse("#112233"), label.Node.GetInChildren<Text>()!.Color);

        root.AddClass("theme-dark");
        canvas.Host.Frame();
        Assert.Equal(Color.Parse("#FFEEDD"), label.Node.GetInChildren<Text>()!.Color);

        label.Style.TextColor = Color.White;
        root.Find("close-button")!.Style.IsShown = false;
        canvas.Host.Frame();
        Assert.Equal(Color.White, label.Node.GetInChildren<Text>()!.Color);
        Assert.False(root.Find("close-button")!.Node.IsActive);
    }

    [Fact]
    public void A_button_clicks_and_its_press_is_heard_above()
    {
        using var canvas = new TestCanvas();
        var root = Build(canvas).Root!;
        List<string> heard = [];
        root.Pressed.AddListener(element => heard.Add($"pressed {element.Name}"));
        root.Find("close-button")!.Clicked.AddListener(() => heard.Add("clicked"));

        var place = root.Find("close-button")!.Node.Rectangle!.WorldBounds.Center;
        canvas.Tap(place.X, place.Y);

        Assert.Equal(["pressed close-button", "clicked"], heard);
    }

    [Theory]
    [InlineData(".popup { widht: 100 }", "'widht: 100' says nothing that an element knows; did you mean 'width'?")]
    [InlineData("\n\n.popup { width: wide }", "(3): 'width: wide'")]
    public void A_mistake_in_a_style_sheet_is_named_with_its_line(string styles, string message)
    {
        using var canvas = new TestCanvas();
        var document = canvas.Make("Document", 0, 0, 1080, 1920).Add<Document>();

        var error = Assert.Throws<AssetException>(() => document.Build(Tree, styles));
        Assert.Contains(message, error.Message);
    }

    private static Document Build(TestCanvas canvas)
    {
        var document = canvas.Make("Document", 0, 0, 1080, 1920).Add<Document>();
        document.Build(Tree, Styles);
        canvas.Host.Frame();
        return document;
    }
}
