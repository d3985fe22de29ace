using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Library;

/// <summary>A canvas, and what finds its elements.</summary>
public class CanvasAndRaycaster(Canvas canvas)
{
    public Canvas Canvas { get; } = canvas;

    /// <summary>The canvas's elements under a point of the screen, topmost first.</summary>
    public void Raycast(Vector2 point, List<Hit> hits) => HitTest.At(point, hits, Canvas);
}

public interface IActiveCanvasesContainer
{
    void AddCanvas(Canvas canvas);
}

public interface IActiveCanvasesContainerProvider
{
    /// <summary>The canvases that still exist, in the order in which they came.</summary>
    List<CanvasAndRaycaster> GetCanvasesAndRaycasts();
}

[AutoRegister]
internal sealed class ActiveCanvasesContainer : OrvaneObject, IActiveCanvasesContainer, IActiveCanvasesContainerProvider
{
    private readonly List<CanvasAndRaycaster> _canvasesAndRaycasts = [];

    public void AddCanvas(Canvas canvas)
    {
        if (!GetCanvasesAndRaycasts().Exists(known => known.Canvas == canvas)) _canvasesAndRaycasts.Add(new CanvasAndRaycaster(canvas));
    }

    public List<CanvasAndRaycaster> GetCanvasesAndRaycasts()
    {
        _canvasesAndRaycasts.RemoveAll(known => known.Canvas == null);
        return _canvasesAndRaycasts;
    }
}
