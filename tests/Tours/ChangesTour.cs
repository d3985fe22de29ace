using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Gameplays.GridPainting;
using Orvane.Toolkit;

namespace Orvane.Tours.Tests;

/// <summary>Where the processor draws, the window gets only what has changed. It has to look as if all had been drawn.</summary>
public class ChangesTour
{
    private const int Width = 405;
    private const int Height = 720;
    private const string Window = "--size 405x720";

    [Fact]
    public void The_menu_looks_the_same_when_only_its_changes_are_drawn()
    {
        var day = new DateTime(2026, 3, 1, 12, 0, 0);
        using var tour = EveryDayTour.Install(Window, day, hasSeasons: false);
        EveryDayTour.ComeBack(tour, day.AddDays(1));
        tour.Until(() => Sight.Shows("DailyLoginRewardPopup"));
        Watch(tour, "the daily gift opens", 30);
        tour.Seconds(1);
        Watch(tour, "its rays turn", 12, pause: 3);
        tour.Tap("DailyLoginRewardPopup/Claim");
        Watch(tour, "it closes, and the reward flies", 40, pause: 3);
        tour.Tap("LevelUpPopup/Ok");
        // The menu is built anew with what the level has opened.
        tour.Until(() => !Tour.IsUncovered);
        tour.Until(() => Tour.IsUncovered && !Renderer.HoldsPicture);
        tour.Seconds(3);

        Drag(tour, "the list scrolls", Tour.Middle, Tour.Middle + new Vector2(0, 500), 12);
        Watch(tour, "it comes to rest", 10, pause: 4);
        tour.Tap("StudioTabButton");
        Watch(tour, "another tab", 12);
        Orl.Get<IThemesManager>()!.ForceMode(ColorMode.Dark);
        Watch(tour, "in the dark", 6);
        tour.Resize("1920x1080");
        Watch(tour, "in a wide window", 6);
    }

    [Fact]
    public void Strokes_look_the_same_when_only_their_changes_are_drawn()
    {
        using var tour = new Tour($"{Window} --art balloons_over_hills");
        tour.See("Hint/Label");
        tour.Tap(Tour.Middle);
        Watch(tour, "coming nearer", 8, pause: 8);
        tour.Seconds(1);
        var sheet = Sight.MiddleOf(tour.See("SwipeTutorialPopup_SKU_Coloring/Window"));
        Drag(tour, "the lesson", sheet - new Vector2(200, 0), sheet + new Vector2(200, 50), 8);
        tour.Tap("SwipeTutorialPopup_SKU_Coloring/Holder/Button");
        tour.WaitUntilGone("SwipeTutorialPopup_SKU_Coloring");
        tour.Seconds(1);
        // A tap chooses the colour of the place.
        var envelope = new Vector2(760, 1500);
        tour.Tap(envelope);
        tour.Seconds(1);
        Drag(tour, "a stroke", envelope, new Vector2(900, 960), 30);
        Watch(tour, "after the stroke", 10, pause: 3);

        tour.Restart($"{Window} --game diamond --art koi_and_lily_pads");
        tour.Until(() => Tour.IsUncovered && Node.FindByName("GridPaintingScroll") != null);
        tour.Seconds(1.5);
        Watch(tour, "gems from afar", 3);
        Orl.Get<IFocusCamera>()!.FocusOnClosestUnfinishedSpot(Orl.Get<IColorSelection>()!.SelectedColor, comeNear: true);
        Watch(tour, "coming near", 6, pause: 6);
        tour.Seconds(1);
        Drag(tour, "a stroke of gems", Tour.Middle, Tour.Middle + new Vector2(300, 300), 30);
        Watch(tour, "they come to rest", 10, pause: 3);
    }

    private static void Drag(Tour tour, string moment, Vector2 from, Vector2 to, int steps)
    {
        tour.Touch(from, TouchPhase.Began);
        for (var step = 1; step <= steps; step++)
        {
            tour.Touch(Vector2.Lerp(from, to, step / (float)steps), TouchPhase.Moved);
            Compare($"{moment}, step {step}");
        }

        tour.Touch(to, TouchPhase.Ended);
    }

    private static void Watch(Tour tour, string moment, int pictures, int pause = 1)
    {
        for (var i = 0; i < pictures; i++)
        {
            tour.Frames(pause);
            Compare($"{moment}, picture {i}");
        }
    }

    /// <summary>Draws the next picture into the window, as the game does, and compares that with a whole one.</summary>
    private static void Compare(string moment)
    {
        while (!Renderer.DrawsOnlyChanges)
        {
            Renderer.DrawFrame(Width, Height);
            Renderer.Refresh();
        }

        Renderer.DrawFrame(Width, Height);
        // Who has waited for that shows something new now, and large illustrations are awaited for a moment.
        while (InterfaceRenderer.AwaitsPixels()) Thread.Sleep(1);
        Renderer.DrawFrame(Width, Height);
        Renderer.FillWindow();
        var seen = new Texture(Width, Height, PixelFormat.Rgb8);
        Renderer.Read(null, new Rect(0, 0, Width, Height), seen, 0, 0);
        var target = new RenderTarget(Width, Height);
        Renderer.DrawInto(target);
        var whole = target.ToTexture(PixelFormat.Rgb8);

        if (!seen.Pixels.SequenceEqual(whole.Pixels))
        {
            var different = Enumerable.Range(0, Width * Height).Where(i => !seen.Pixels.Slice(i * 3, 3).SequenceEqual(whole.Pixels.Slice(i * 3, 3))).ToList();
            Assert.Fail($"{moment}: {different.Count} pixels differ, from {different.Min(i => i % Width)}, {different[0] / Width} to {different.Max(i => i % Width)}, {different[^1] / Width}.");
        }

        foreach (var surface in (EngineObject[])[seen, target, whole]) EngineObject.DestroyNow(surface);
    }
}
