using System.Numerics;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>A rectangle of cells cut into pieces; one cell is 1, and y goes up.</summary>
/// <param name="Pieces">Clockwise outlines, in the order of their numbers.</param>
/// <param name="Neighbours">For each piece the places of those that touch it.</param>
/// <param name="Unit">The cells that a piece is wide, about.</param>
public sealed record PuzzleCut(int Columns, int Rows, Vector2[][] Pieces, int[][] Neighbours, CutFigure[] Figures, float Unit);

/// <summary>A bird, a key or the like that is cut in, with the places of the pieces that it is made of.</summary>
public sealed record CutFigure(Vector2[] Outline, int[] Pieces);
