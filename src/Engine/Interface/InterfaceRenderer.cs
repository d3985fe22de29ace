using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Draws all canvases, and knows what lies where.</summary>
internal static class InterfaceRenderer
{
    private static readonly InterfaceList List = new();
    private static readonly Dictionary<(Camera? Camera, bool IsBehind), InterfaceBatches> Batches = [];
    private static readonly PassValues Values = new();

    public static List<Canvas> Canvases { get; } = [];

    /// <summary>Works out the triangles of the canvases on the screen, and tells what they show.</summary>
    public static void Prepare(List<PicturePart> parts)
    {
        List.Update(Canvases);
        var batches = BatchesOf(null, false);
        batches.Prepare(List, null, false);
        batches.AddTo(parts);
    }

    /// <summary>The same for the canvases that a camera carries.</summary>
    public static void Prepare(Camera camera, ref Fingerprint print)
    {
        List.Update(Canvases);
        if (!List.HasCanvasOf(camera)) return;

        foreach (var isBehind in (ReadOnlySpan<bool>)[true, false])
        {
            var batches = BatchesOf(camera, isBehind);
            batches.Prepare(List, camera, isBehind);
            batches.AddTo(ref print);
        }
    }

    /// <inheritdoc cref="InterfaceBatches.AwaitsPixels"/>
    public static bool AwaitsPixels() => BatchesOf(null, false).AwaitsPixels();

    public static void Draw(IDrawingDriver driver, int frame, int x, int y, int width, int height)
    {
        var projection = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        Values.Begin(projection, default);
        driver.UseTarget(frame, x, y, width, height);
        BatchesOf(null, false).Draw(driver, Values);
    }

    /// <summary>Draws the canvases of a camera: those with an order below 0 behind its other things.</summary>
    public static void Draw(IDrawingDriver driver, Camera camera, PassValues values, bool isBehind)
    {
        if (List.HasCanvasOf(camera)) BatchesOf(camera, isBehind).Draw(driver, values);
    }

    public static void Find(Vector2 point, List<Hit> hits, Canvas? within)
    {
        hits.Clear();
        List.Update(Canvases);
        List.Find(point, hits, within, onlyFirst: false);
    }

    private static readonly List<Hit> First = [];

    public static Hit? FindTopmost(Vector2 point)
    {
        First.Clear();
        List.Update(Canvases);
        List.Find(point, First, null, onlyFirst: true);
        return First.Count == 0 ? null : First[0];
    }

    public static void Forget(Camera camera)
    {
        Batches.Remove((camera, false));
        Batches.Remove((camera, true));
    }

    public static void Forget()
    {
        Batches.Clear();
        List.Forget();
    }

    private static InterfaceBatches BatchesOf(Camera? camera, bool isBehind)
    {
        if (!Batches.TryGetValue((camera, isBehind), out var batches)) Batches[(camera, isBehind)] = batches = new InterfaceBatches();
        return batches;
    }
}
