using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.UI;
using static SDL.SDL3;

namespace Orvane.Tours.Tests;

/// <summary>While the computer sleeps, some graphics drivers forget what they were given. Then a new one begins with nothing.</summary>
public class SleepTour
{
    [Theory]
    [InlineData("coloring")]
    [InlineData("diamond")]
    [InlineData("crossstitch")]
    [InlineData("jigsaw")]
    [InlineData("blockjigsaw")]
    public void What_a_driver_forgets_is_drawn_anew(string game)
    {
        using var tour = new Tour($"--game {game}");
        tour.BeginArt();
        Player.Do(33);
        tour.Seconds(3);
        Forget("the picture");

        using var popup = Orl.Get<IUseCaseProvider>()!.CreateInstance<IInfoPopup>();
        var isShown = popup.Show("A popup");
        tour.Seconds(2);
        Forget("a popup above it");
        tour.Tap("InfoPopup/OK");
        tour.Until(() => isShown.IsCompleted);
        tour.Seconds(1);

        Player.Do(100);
        tour.Seconds(2.5);
        // The blocks that it has laid by then usually get their shade at its end.
        Forget("the replay", mostChanges: 0.05f);
    }

    private static void Forget(string moment, float mostChanges = 0)
    {
        var before = Draw();
        Renderer.Start(new GlDriver(name => SDL_GL_GetProcAddress(name)));
        var after = Draw();
        var changes = Enumerable.Range(0, before.Length).Count(i => Math.Abs(before[i] - after[i]) > 1);
        Assert.True(changes <= mostChanges * before.Length, $"{moment}: {changes} of {before.Length} values differ.");
    }

    private static byte[] Draw()
    {
        var picture = Renderer.Capture(540, 960);
        var pixels = picture.Pixels.ToArray();
        EngineObject.DestroyNow(picture);
        return pixels;
    }
}
