using System.Numerics;
using Orvane.Engine;
using Orvane.Toolkit;
using Orvane.UI.LayoutSystem;

namespace Orvane.UI.Tests;

public sealed class LayoutSystemTests : IDisposable
{
    private const string Element = "Orvane.UI.LayoutSystem.LayoutElement";

    private readonly InterfaceWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("""VerticalLayout padding="0,10,0,20" spacing="5" """, "60x105: 0,27.5 0,-12.5")]
    [InlineData("""VerticalLayout padding="8,0,0,0" horizontalAlignment="UpperLeft" """, "68x70: -6,20 4,-15")]
    [InlineData("""HorizontalLayout spacing="10" verticalAlignment="BottomRight" """, "110x40: -35,-5 25,0")]
    public void Children_lie_in_a_line_that_is_as_large_as_they_need(string layout, string places)
    {
        var line = Spawn(layout, $"""<Node size="40,30"><{Element} /></Node><Node size="60,40"><{Element} /></Node>""");

        var children = line.childs.Select(child => FormattableString.Invariant($"{child.Position.X + 0},{child.Position.Y + 0}"));
        Assert.Equal(places, FormattableString.Invariant($"{line.Size.X}x{line.Size.Y}: {string.Join(' ', children)}"));
    }

    [Fact]
    public void A_fast_column_has_room_for_rows_that_do_not_exist()
    {
        var column = (FastVerticalLayout)Spawn("""FastVerticalLayout spacing="10" """, string.Concat(Enumerable.Repeat($"""<Node size="40,50"><{Element} /></Node>""", 2)));
        column.childs[0].ChildID = 7;
        column.TotalElements = 100;

        Assert.Equal((5990, 420), (column.Size.Y, column.childs[1].Position.Y - column.childs[0].Position.Y));
    }

    [Fact]
    public void A_column_follows_its_foldout_also_when_that_turns_round_on_the_way()
    {
        var column = Spawn("VerticalLayout", $"""<Node id="a" size="40,160"><{Element} /><FoldoutLayoutElement target="#a" duration="0.5" additionalSizeOffset="-60" /></Node>""");
        var foldout = column.GetInChildren<FoldoutLayoutElement>()!;
        foldout.Initialize(collapseOnStart: true);
        Assert.Equal(60, column.Size.Y);

        foldout.Expand(instant: false);
        world.Host.Seconds(0.25);
        Assert.InRange(column.Size.Y, 100, 120);
        foldout.Collapse(instant: false);
        Assert.InRange(column.Size.Y, 100, 120);
        world.Host.Seconds(0.3);
        Assert.Equal(60, column.Size.Y);
    }

    [Theory]
    [InlineData(0.6, "b c a")]
    [InlineData(0.1, "a b c")]
    public void A_child_that_is_held_long_enough_can_be_carried_to_another_place(double held, string order)
    {
        Orl.AddInterface<IAdaptingEventSystemDragThreshold>(new AdaptingEventSystemDragThreshold());
        var rows = string.Concat("abc".Select(name => $"""
            <Node id="{name}" size="400,200">
              <Image /><{Element} parentContainer="#line" layoutElementModules="#{name}Glide; #{name}" /><LayoutElementDragable />
              <Node id="{name}Glide"><LayoutElementAnimated /></Node>
            </Node>
            """));
        var column = Spawn("""VerticalLayout spacing="20" layoutElementModules="#line" """, "<LayoutElementDragHandler />" + rows);
        world.Host.Seconds(1.1);

        var at = column.childs[0].WorldPosition;
        Input.Report(0, at, TouchPhase.Began);
        world.Host.Seconds(held);
        for (var step = 0; step < 90; step++)
        {
            Input.Report(0, at -= new Vector2(0, 5), TouchPhase.Moved);
            world.Host.Frame();
        }

        Input.Report(0, at, TouchPhase.Ended);
        world.Host.Seconds(1.1);
        Assert.Equal(order, string.Join(' ', column.childs.Select(child => child.Name)));
        Assert.Equal([220, 0, -220], column.childs.Select(child => child.Position.Y));
    }

    private static OneDimentionLayout Spawn(string layout, string children)
    {
        var line = TestGame.Spawn($"""<Node><Canvas /><Node id="line" size="0,0"><{layout} autoAddChilds="true" />{children}</Node></Node>""")
            .GetInChildren<OneDimentionLayout>()!;
        line.Refresh();
        return line;
    }
}
