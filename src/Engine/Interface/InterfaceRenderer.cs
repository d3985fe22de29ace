using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>Draws all canvases, and knows what lies where.</summary>
internal static class InterfaceRenderer
{
    public static List<Canvas> Canvases { get; } = [];

    public static void Find(Vector2 point, List<Hit> hits, Canvas? within) { }

    public static Hit? FindTopmost(Vector2 point) => null;
}
