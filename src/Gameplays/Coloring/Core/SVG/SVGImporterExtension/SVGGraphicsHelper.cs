namespace Orvane.Gameplays.Coloring;

/// <summary>The steps from an element to its layer.</summary>
public static class SVGGraphicsHelper
{
    /// <summary>Draws a hidden spot, which flows into its coloured neighbours. None when it is too small to be drawn.</summary>
    public static SVGLayer? ConvertToLayer(SVGHiddenLayer hiddenLayer)
    {
        var element = hiddenLayer.svgObject;
        element.FitToNeighbours(informNeighbours: true);
        var layer = CreateLayer(element, hiddenLayer.vpm, 0.5f / hiddenLayer.vpm);
        if (layer is null) OVL.Error("Shape cannot be created from svgObject. Maybe spots was not merged and spot is to small ");
        return layer;
    }

    /// <summary>The triangles of fill and stroke, with y running up. None when there is nothing to draw.</summary>
    public static SVGLayer? CreateLayer(SVGObject element, float vpm, float roundQuality)
    {
        var path = element.GetPath(vpm);
        var paint = element.Paintable;
        List<SVGShape> shapes = [];
        if (paint.HasFill && SVGSimplePath.CreatePolygon(path, paint.FillColor, isStroke: false, element.Middle) is { } fill) shapes.AddRange(fill);
        if (paint.HasStroke && SVGSimplePath.CreateLine(path, paint, element.ClosePathRule, roundQuality) is { } line) shapes.AddRange(line);

        if (shapes.Count == 0) return null;

        foreach (var shape in shapes) CorrectSVGLayerShape(shape);
        if (SVGRenderSettingsGlobal.Conversion) element.StoreShapes(shapes);
        return new SVGLayer(element.AttrList["id"] is { Length: > 0 } id ? id : "defaultName", [.. shapes], element);
    }

    /// <summary>Documents have y downward, meshes upward.</summary>
    private static void CorrectSVGLayerShape(SVGShape shape)
    {
        foreach (ref var vertex in shape.vertices.AsSpan()) vertex.Y = -vertex.Y;
        foreach (ref var angle in shape.angles.AsSpan()) angle.Y = -angle.Y;
        shape.bounds = new Rect(shape.bounds.X, -shape.bounds.YMax, shape.bounds.Width, shape.bounds.Height);
    }
}
