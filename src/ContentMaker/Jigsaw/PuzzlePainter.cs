using System.Numerics;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Painting;
using Orvane.Engine;
using Orvane.PieceGeometry;
using SkiaSharp;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>Paints the pictures of a cut drawing. The middle of the drawing is taken, as much as fits the cut.</summary>
public sealed class PuzzlePainter(FlatDrawing drawing, PuzzleCut cut, ulong seed)
{
    private const int LinesSide = 2048;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>What is printed on the pieces: gouache, gold round the figures, and the rounded edges of flat meshes.</summary>
    public SKBitmap PaintTop(int longerSide)
    {
        using var flat = PaintFlat(longerSide);
        var top = Gouache.Paint(flat, new Chance(seed));
        using (var canvas = InCells(top))
        {
            using var gold = Stroke(new SKColor(0xF2, 0xBE, 0x55), 0.064f);
            foreach (var figure in cut.Figures)
            {
                using var path = PathOf(figure.Outline);
                canvas.Save();
                canvas.ClipPath(path, antialias: true);
                canvas.DrawPath(path, gold);
                canvas.Restore();
            }
        }

        Bevel(top);
        return top;
    }

    /// <summary>What the board shows. It reads from the alpha what is what: 0 in a figure, a quarter on the picture, 1 on a line.</summary>
    public SKBitmap PaintLines()
    {
        var lines = PaintFlat(LinesSide);
        using var canvas = InCells(lines);
        canvas.DrawColor(SKColors.Black.WithAlpha(64), SKBlendMode.DstIn);
        using var eraser = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        Draw(canvas, cut.Figures.Select(figure => figure.Outline), eraser);
        using var ink = Stroke(SKColors.Black, 0.017f);
        Draw(canvas, cut.Pieces, ink);
        return lines;
    }

    /// <summary>A sheet with a wavy edge, white where there is paper.</summary>
    public static SKBitmap PaintPaperMask()
    {
        const int side = 1024, waves = 32, radius = side / waves / 2;
        var mask = new SKBitmap(Pixel.Layout(side, side));
        using var canvas = new SKCanvas(mask);
        canvas.Clear(SKColors.Black);
        using var paper = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawRect(SKRect.Inflate(SKRect.Create(side, side), -radius, -radius), paper);
        for (var wave = 0; wave < waves; wave++)
            foreach (var edge in (float[])[radius + 2, side - radius - 2])
            {
                var along = (wave + 0.5f) * side / waves;
                canvas.DrawCircle(along, edge, radius, paper);
                canvas.DrawCircle(edge, along, radius, paper);
            }

        return mask;
    }

    /// <summary>The middle square of the finished puzzle.</summary>
    public static SKBitmap PaintFinishedTile(SKBitmap top, int side)
    {
        var tile = new SKBitmap(Pixel.Layout(side, side));
        using var canvas = new SKCanvas(tile);
        using var image = SKImage.FromBitmap(top);
        var square = Math.Min(top.Width, top.Height);
        canvas.DrawImage(image, SKRect.Create((top.Width - square) / 2f, (top.Height - square) / 2f, square, square), SKRect.Create(side, side), Smooth);
        return tile;
    }

    /// <summary>The pale print with its lines, and one lively piece that waits to be picked up.</summary>
    public SKBitmap PaintUnfinishedTile(SKBitmap top, int side)
    {
        var tile = PaintFinishedTile(top, side);
        using var canvas = new SKCanvas(tile);
        canvas.DrawColor(new SKColor(0xFE, 0xFA, 0xF2, 158), SKBlendMode.SrcOver);
        var scale = (float)side / Math.Min(cut.Columns, cut.Rows);
        canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, -scale, (side - cut.Columns * scale) / 2, (side + cut.Rows * scale) / 2));
        using (var gold = new SKPaint { Color = new SKColor(0xF6, 0xC9, 0x6C), IsAntialias = true }) Draw(canvas, cut.Figures.Select(figure =>
            figure.Outline), gold);
        using (var ink = Stroke(new SKColor(0x5D, 0x4A, 0x48, 70), Math.Max(0.017f, side / 330f / scale / cut.Unit))) Draw(canvas, cut.Pieces, ink);

        var piece = ChooseLively();
        var box = BoundsTracker.Of(piece);
        var size = 0.36f * side / Math.Max(box.Width, box.Height);
        var laid = SKMatrix.CreateTranslation(-box.MiddlePoint.X, -box.MiddlePoint.Y).PostConcat(SKMatrix.CreateScale(size, -size))
            .PostConcat(SKMatrix.CreateRotationDegrees(-12)).PostConcat(SKMatrix.CreateTranslation(0.3f * side, 0.68f * side));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.014f * side / size);
        DrawPiece(new SKPoint(0.014f, 0.034f), new SKPaint { Color = new SKColor(0x21, 0x0D, 0x0A, 110), MaskFilter = blur });
        for (var layer = 6; layer > 0; layer--)
            DrawPiece(new SKPoint(0, 0.003f * layer),
                new SKPaint { Color = layer is 3 or 4 ? new SKColor(0xB0, 0x86, 0x55) : new SKColor(0xD6, 0xB0, 0x7C) });
        var toCells = SKMatrix.CreateScaleTranslation((float)cut.Columns / top.Width, -(float)cut.Rows / top.Height, 0, cut.Rows);
        using var print = top.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, toCells);
        DrawPiece(SKPoint.Empty, new SKPaint { Shader = print });
        return tile;

        void DrawPiece(SKPoint shift, SKPaint paint)
        {
            paint.IsAntialias = true;
            canvas.SetMatrix(laid.PostConcat(SKMatrix.CreateTranslation(shift.X * side, shift.Y * side)));
            Draw(canvas, [piece], paint);
            paint.Dispose();
        }
    }

    /// <summary>Goes by the plain drawing, so that it is the same piece in a tile and in the large preview that the tile grows into.</summary>
    private Vector2[] ChooseLively()
    {
        using var flat = PaintFlat(longerSide: 300);
        return cut.Pieces.Where(IsInner).DefaultIfEmpty(cut.Pieces[0]).MaxBy(ring => Liveliness(ring, flat))!;
    }

    private bool IsInner(Vector2[] piece) =>
        piece.All(point => point.X > 0.1f && point.Y > 0.1f && point.X < cut.Columns - 0.1f && point.Y < cut.Rows - 0.1f)
        && !cut.Figures.SelectMany(figure => figure.Pieces).Any(place =>
            cut.Pieces[place] == piece || cut.Neighbours[place].Any(other => cut.Pieces[other] == piece));

    /// <summary>How much the colours of a piece differ from each other and from grey.</summary>
    private float Liveliness(Vector2[] piece, SKBitmap picture)
    {
        var (middle, scale) = (BoundsTracker.Of(piece).MiddlePoint, (picture.Width - 1f) / cut.Columns);
        var colors = piece.Select(point => Vector2.Lerp(point, middle, 0.4f))
            .Select(point => Pixel.Of(picture)[Math.Min((int)((cut.Rows - point.Y) * scale), picture.Height - 1) * picture.Width + (int)(point.X * scale)].Color)
                .ToList();
        var mean = colors.Aggregate(Vector3.Add) / colors.Count;
        return colors.Average(color => Vector3.Distance(color, mean) + 0.5f * Vector3.Distance(color, new Vector3(Vector3.Sum(color) / 3)));
    }

    private SKBitmap PaintFlat(int longerSide)
    {
        var cell = (float)longerSide / Math.Max(cut.Columns, cut.Rows);
        var flat = new SKBitmap(Pixel.Layout((int)MathF.Round(cut.Columns * cell), (int)MathF.Round(cut.Rows * cell)));
        using var canvas = new SKCanvas(flat);
        canvas.Clear(SKColors.White);
        canvas.Translate(flat.Width / 2f, flat.Height / 2f);
        canvas.Scale(Math.Max((flat.Width + 2f) / drawing.Width, (flat.Height + 2f) / drawing.Height));
        canvas.Translate(-drawing.Width / 2f, -drawing.Height / 2f);
        DrawingPainter.Draw(canvas, drawing);
        return flat;
    }

    /// <summary>Pieces never turn, so the light on their edges can be painted: it comes from the upper left.</summary>
    private void Bevel(SKBitmap top)
    {
        var (width, height) = (top.Width, top.Height);
        var scale = new Vector2((float)width / cut.Columns, (float)height / cut.Rows);
        var reach = 0.052f * cut.Unit * scale.X;
        var (distances, lights) = (new float[width * height], new Half[width * height]);
        Array.Fill(distances, reach);
        foreach (var piece in cut.Pieces)
        {
            Vector2[] ring = [.. Plane.Divide([.. piece.Append(piece[0]).Select(point => new Vector2(point.X, cut.Rows - point.Y) * scale)], 4 * reach)];
            for (var i = 0; i < ring.Length; i++) Measure(ring[i], ring[(i + 1) % ring.Length]);
        }

        var pixels = Pixel.Of(top);
        for (var i = 0; i < pixels.Length; i++)
        {
            if (distances[i] >= reach) continue;

            var (share, lit, own) = (distances[i] / reach, (float)lights[i], pixels[i].Color);
            var slope = (1 - share) * MathF.Sqrt(1 - share);
            var color = Vector3.Lerp(own, new Vector3(0xFF, 0xFA, 0xEB), 0.75f * slope * Math.Max(lit, 0));
            color *= Vector3.One - slope * (0.05f + 0.42f * Math.Max(-lit, 0)) * new Vector3(0.9f, 1, 1);
            pixels[i] = Pixel.From(Vector3.Lerp(color, 0.3f * own + new Vector3(22, 12, 6), 0.75f * Math.Clamp((0.08f - share) * reach + 0.5f, 0, 1)));
        }

        void Measure(Vector2 a, Vector2 b)
        {
            var (min, max, way) = (Vector2.Min(a, b) - new Vector2(reach), Vector2.Max(a, b) + new Vector2(reach), b - a);
            var inverse = 1 / Math.Max(way.LengthSquared(), 1e-9f);
            for (var y = Math.Max(0, (int)min.Y); y <= Math.Min(height - 1, (int)max.Y); y++)
                for (var x = Math.Max(0, (int)min.X); x <= Math.Min(width - 1, (int)max.X); x++)
                {
                    var from = new Vector2(x + 0.5f, y + 0.5f) - a;
                    var toEdge = way * Math.Clamp(Vector2.Dot(from, way) * inverse, 0, 1) - from;
                    var distance = toEdge.Length();
                    if (distance >= distances[y * width + x]) continue;

                    distances[y * width + x] = distance;
                    lights[y * width + x] = (Half)(Vector2.Dot(toEdge, new Vector2(-0.55f, -0.83f)) / Math.Max(distance, 1e-3f));
                }
        }
    }

    private SKCanvas InCells(SKBitmap bitmap)
    {
        var canvas = new SKCanvas(bitmap);
        canvas.SetMatrix(SKMatrix.CreateScaleTranslation((float)bitmap.Width / cut.Columns, -(float)bitmap.Height / cut.Rows, 0, bitmap.Height));
        return canvas;
    }

    private SKPaint Stroke(SKColor color, float units) =>
        new() { Color = color, IsStroke = true, StrokeWidth = units * cut.Unit, StrokeJoin = SKStrokeJoin.Round, IsAntialias = true };

    private static void Draw(SKCanvas canvas, IEnumerable<Vector2[]> rings, SKPaint paint)
    {
        foreach (var ring in rings)
        {
            using var path = PathOf(ring);
            canvas.DrawPath(path, paint);
        }
    }

    private static SKPath PathOf(Vector2[] ring)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. ring.Select(point => new SKPoint(point.X, point.Y))]);
        return path.Detach();
    }
}
