namespace Orvane.Gameplays.Coloring;

public enum SVGShapeType { NONE = 0, FILL = 1, STROKE = 2, ANTIALIASING = 3 }

/// <summary>The triangles of one element: each area followed by its soft rim.</summary>
public sealed record SVGLayer(string name, SVGShape[] shapes, SVGObject svgObject);
