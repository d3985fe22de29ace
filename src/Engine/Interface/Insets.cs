namespace Orvane.Engine.Interface;

/// <summary>Margins at the four sides.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets Only(Edges edges) => new(
        edges.HasFlag(Edges.Left) ? Left : 0, edges.HasFlag(Edges.Top) ? Top : 0,
        edges.HasFlag(Edges.Right) ? Right : 0, edges.HasFlag(Edges.Bottom) ? Bottom : 0);
}

[Flags]
public enum Edges { None = 0, Left = 1, Top = 2, Right = 4, Bottom = 8, All = 15 }
