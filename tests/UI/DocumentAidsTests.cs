using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI.Tests;

public class DocumentAidsTests
{
    [Fact]
    public void A_document_offers_a_choice_and_marks_some_of_its_words()
    {
        using var world = new InterfaceWorld();
        var node = TestGame.Spawn("""
            <Node><Canvas /><Node size="600,600">
              <Document /><UIToolkitToggleGroup defaultSelectedIndex="0" /><UILabelRichTextWrapper targetLabelNames="price; missing" />
            </Node></Node>
            """).Children[0];
        var plan = """<box class="plan-wrapper"><box class="plan-card"><label name="price" text="5" /></box></box>""";
        var document = node.Get<Document>()!;
        document.Build($"<box>{plan}{plan}{plan}</box>", ".plan-card { height: 200; background: #FFFFFF }");
        world.Host.Frames(3);
        Assert.Equal("yes no no", Choice());
        Assert.Equal("<color=#FF0000>5</color>", document.Root!.Find("price")!.Text);

        List<int> heard = [];
        var choice = node.Get<UIToolkitToggleGroup>()!;
        choice.OnSelectionChanged.AddListener(heard.Add);
        var third = document.Root.FindAll("plan-wrapper").Last().Node;
        Input.Report(0, new Vector2(third.Position.X, third.Position.Y), TouchPhase.Began);
        world.Host.Frame();
        Input.Report(0, new Vector2(third.Position.X, third.Position.Y), TouchPhase.Ended);
        world.Host.Frame();
        Assert.Equal("no no yes", Choice());
        choice.SelectByIndex(3);
        Assert.Equal((2, 3, "no no yes"), (Assert.Single(heard), choice.CurrentSelectedIndex, Choice()));

        string Choice() => string.Join(' ', document.Root!.FindAll("plan-card").Select(card => card.HasClass("plan-card--selected") ? "yes" : "no"));
    }
}
