using System.Numerics;

namespace Orvane.Gameplays.Coloring.Tests;

public class ColoringTests
{
    [Fact]
    public void A_picture_is_coloured_to_its_last_spot_by_touches_and_shows_how()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var finished = 0;
        using var handlers = new EventsHandler();
        art.Gameplay.ProgressInfoProvider.OnProgressChanged += handlers.Create<float>(_ => finished += art.Gameplay.ProgressInfoProvider.IsFinished() ? 1 : 0);

        ColorEverything(art);

        Assert.Equal(1, finished);
        Assert.Equal(1, art.Gameplay.ProgressInfoProvider.GetProgress());

        var timelapse = Engine.Node.FindComponents<TimelapseController>()[0];
        var wasPlayed = false;
        timelapse.OnTimelapseStart.Add(() => wasPlayed = true);
        foreach (var step in art.Gameplay.FinishedArtActionsProvider.GetActions()) art.Host.Run(step.Action());
        Assert.True(wasPlayed);
        Assert.False(timelapse.Playing);
        Assert.Equal(1, art.Hand.CameraZoom.ZoomNormalized);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hint_to_come_near_leads_to_the_middle_and_leaves_the_wheel_alone(bool byWheel)
    {
        using var art = new OpenedArt();
        art.Host.Seconds(4);
        var hint = Engine.Node.FindComponents<ZoomInFingerController>()[0].Node.Find("Bubble")!;
        var (place, middle) = (hint.Rectangle!.WorldBounds.Center, art.Eye.Position);
        Engine.Input.ReportPointer(place);
        if (byWheel) Engine.Input.ReportWheel(Vector2.UnitY);
        else art.Tap(place);
        art.Host.Seconds(1);

        Assert.True(art.Hand.CameraZoom.ZoomNormalized < 0.9f);
        Assert.False(hint.IsActive);
        if (!byWheel) Assert.Equal(middle.Y, art.Eye.Position.Y, 1f);
    }

    [Fact]
    public void A_finished_picture_asks_nobody_to_colour()
    {
        using var art = new OpenedArt();
        art.Host.Seconds(4);
        var hint = Engine.Node.FindComponents<ZoomInFingerController>()[0].Node.Find("Bubble")!;
        Assert.True(hint.IsActive);

        art.Gameplay.ProgressSimulator.Simulate(100);
        Assert.False(hint.IsActive);
    }

    [Fact]
    public void A_tap_ends_the_replay_and_leaves_the_whole_picture_in_view()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        Engine.Input.IsMouse = true;
        Engine.Input.Report(0, OpenedArt.Middle, Engine.TouchPhase.Began);
        art.Gameplay.ProgressSimulator.Simulate(100);
        var replay = art.Gameplay.FinishedArtActionsProvider.GetActions()[0].Action();
        art.Host.Seconds(1.5);
        // A slow click on the last spot ends only now.
        Engine.Input.Report(0, OpenedArt.Middle, Engine.TouchPhase.Ended);
        art.Host.Frames(2);
        Assert.False(replay.IsCompleted);

        art.Tap(OpenedArt.Middle);
        art.Host.Seconds(0.3);
        Assert.True(replay.IsCompleted);

        // One that comes too late to end it.
        art.Tap(OpenedArt.Middle + new Vector2(100, 0));
        art.Host.Seconds(0.5);
        Assert.Equal(1, art.Hand.CameraZoom.ZoomNormalized);
    }

    /// <summary>In one slow frame the zoom goes from the replay to where the meshes are seen.</summary>
    [Theory]
    [InlineData(1 / 60d)]
    [InlineData(0.2)]
    public void Coming_near_in_the_middle_of_a_replay_shows_the_whole_picture(double frame)
    {
        using var art = new OpenedArt();
        art.Gameplay.ProgressSimulator.Simulate(100);
        art.Close();
        art.Open();
        art.Host.Until(() => Engine.Node.FindComponents<TimelapseController>()[0].Playing);
        art.Hand.ZoomIn(new Vector3(OpenedArt.Middle, 0));
        art.Host.Frame(frame);

        art.Host.Seconds(1);
        Assert.InRange(art.Hand.CameraZoom.ZoomNormalized, 0, 0.4f);
        Assert.Equal(art.Shapes.Count, ShownShapes());

        // Whoever shares it now goes on looking at it afterwards.
        art.Host.Run(Engine.Node.FindComponents<ArtTextureRenderer>()[0].GetTextureToShare());
        Assert.Equal(art.Shapes.Count, ShownShapes());

        static int ShownShapes() => Engine.Node.FindComponents<SVGImageShapesRenderer>()[0].GetActiveRenderers().Count;
    }

    [Fact]
    public void The_chosen_colour_leads_to_what_is_open_of_a_shape_that_is_larger_than_the_screen()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        var hill = art.Shapes.MaxBy(static shape => shape.Rect.Center.Y)!;
        var color = hill.Progress!.correctColorID;
        Engine.Node.FindComponents<ArtProgressManager>()[0].OnInput(
            [.. from spot in hill.SpotsInside where spot.Rect.Center.X is > 100 and < 900 select new ColoringInputData(hill.ShapeID, spot.SpotLocalID, color)], persist: true);
        var palette = Engine.Node.FindComponents<ColorButtonsController>()[0];
        for (var clicks = 0; clicks < 2; clicks++) palette.SelectNewColor(color, fromPalette: true, onInit: false);
        art.Host.Seconds(1);

        Assert.Contains(hill.SpotsInside, spot => !OpenedArt.IsColored(spot)
            && art.Eye.WorldToScreen(new System.Numerics.Vector3(spot.Rect.Center.X, -spot.Rect.Center.Y, 0)) is { X: > 0, Y: > 300 } at && at.X < Engine.Screen.Width);
    }

    [Fact]
    public void What_was_coloured_is_there_when_the_picture_opens_again()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        // Every other spot comes last, between two that are coloured.
        foreach (var (_, spot) in art.Spots.Take(400).Index().OrderBy(static entry => entry.Index % 2)) art.TapOn(spot);
        List<int> Colored() => [.. Enumerable.Range(0, art.Spots.Count).Where(spot => OpenedArt.IsColored(art.Spots[spot]))];
        var before = Colored();
        var progress = art.Gameplay.ProgressInfoProvider.GetProgress();
        Assert.InRange(before.Count, 300, 500);
        // Also those along the edges of the picture, which flow into their neighbours.
        var drawn = Engine.Node.FindComponents<SVGImageSpotsRenderer>()[0].SVGDocument.CurrentLayers.Select(static layer => layer.svgObject);
        Assert.Empty(art.Spots.Where(static spot => OpenedArt.IsColored(spot) && !spot.ParentShape!.Progress!.isFinished).Except(drawn));

        art.Close();
        art.Open();
        art.Host.Seconds(0.2);

        Assert.Equal(before, Colored());
        Assert.Equal(progress, art.Gameplay.ProgressInfoProvider.GetProgress());
        art.ZoomIn();
        ColorEverything(art);
        Assert.True(art.Gameplay.ProgressInfoProvider.IsFinished());
    }

    [Fact]
    public void A_picture_can_be_left_when_its_preview_cannot_be_written()
    {
        using var art = new OpenedArt();
        Directory.CreateDirectory(art.PreviewFile);
        art.Close();
        art.Open();
    }

    [Fact]
    public void The_preview_from_the_last_pause_is_not_taken_again_from_a_picture_that_is_going()
    {
        using var art = new OpenedArt();
        art.Host.Loop.NotifyPause(true);
        art.Host.Frames(2);
        File.Delete(art.PreviewFile);
        art.Close();
        Assert.False(File.Exists(art.PreviewFile));
    }

    [Fact]
    public void A_shape_fills_itself_with_its_last_specks_and_no_sooner()
    {
        using var art = new OpenedArt();
        var facts = Engine.Node.FindComponents<ArtMetaData>()[0];
        var shape = facts.spotsCountInShapes.FindIndex(static spots => spots is >= 100 and < 300);
        using var progress = new IngameArtProgress(facts, "art", wasFinishedBeforeOpened: false);

        var colored = 0;
        while (!progress.IsShapeFinished(shape))
            progress.SetColors([new ColoringInputData(shape, colored++, facts.shapesColors[shape])], persist: true, allowAutoFill: true);

        Assert.Equal(4, facts.spotsCountInShapes[shape] - colored);
    }

    [Fact]
    public void A_line_stays_until_the_shapes_on_both_its_sides_are_finished()
    {
        using var art = new OpenedArt();
        var lines = Engine.Node.FindComponents<SVGImageLinesRenderer>()[0].SVGDocument.RootElement.ElementList;
        art.Gameplay.ProgressSimulator.Simulate(25);
        Assert.True(art.Shapes[0].Progress!.isFinished);
        Assert.All(lines, static line => Assert.Equal(SVGVisibility.Visible, line.Paintable.visibility));

        art.Gameplay.ProgressSimulator.Simulate(75);
        Assert.All(lines, static line => Assert.Equal(SVGVisibility.Hidden, line.Paintable.visibility));
    }

    private static void ColorEverything(OpenedArt art)
    {
        foreach (var spot in art.Spots)
        {
            // The first tap may only choose the colour.
            for (var taps = 0; taps < 2 && !OpenedArt.IsColored(spot); taps++) art.TapOn(spot);
            Assert.True(OpenedArt.IsColored(spot), $"{spot} was not coloured.");
        }
    }
}
