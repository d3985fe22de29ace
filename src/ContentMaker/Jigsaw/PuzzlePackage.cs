/*
 * Packs a PuzzleCut and its pictures into a zip archive in memory. Write passes the outlines, a
 * JSON config and the images to Add one by one. The order of cut.Pieces numbers everything: the
 * meshes follow it, and the config names pieces, and points on their outlines, by place. Pieces
 * and points must therefore keep their order on the way into both.
 */
using System.IO.Compression;
using System.Numerics;
using System.Text;
using System.Text.Json.Nodes;
using Orvane.ContentMaker.Library;
using Orvane.Engine.Interface;
using Orvane.PieceGeometry;
using SkiaSharp;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>The archive that both jigsaws open, before it is enciphered.</summary>
public static class PuzzlePackage
{
    private const string Birch = "#E8C491";

    /// <summary>
    /// One fixed time for the entries keeps the clock out of the archive's bytes.
    /// </summary>
    private static readonly DateTimeOffset AnyDay = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Write(PuzzleCut cut, SKBitmap top, SKBitmap lines, SKBitmap? paperMask)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory when disposed, so this block must end before the bytes
        // are read.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            Add(archive, "meshes.dat", OutlinesOf(cut).Save);
            Add(archive, "config.json", entry => entry.Write(Encoding.UTF8.GetBytes(ConfigOf(cut).ToJsonString())));
            Add(archive, "mainTexture.jpg", entry => top.Encode(entry, SKEncodedImageFormat.Jpeg, 92));
            using var linePixels = lines.PeekPixels();
            Add(archive, "outlinesTexture.png", entry => linePixels.Encode(entry, new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 2)));
            if (paperMask is not null) Add(archive, "paperMask.jpg", entry => paperMask.Encode(entry, SKEncodedImageFormat.Jpeg, 90));
        }

        return bytes.ToArray();
    }

    private static void Add(ZipArchive archive, string name, Action<Stream> write)
    {
        using var content = new MemoryStream();
        write(content);
        var entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
        // The time has to be set before the entry is opened. An archive being created allows one
        // open entry at a time, so the stream must be closed before the next call.
        entry.LastWriteTime = AnyDay;
        using var stream = entry.Open();
        content.WriteTo(stream);
    }

    public static MeshDataSet OutlinesOf(PuzzleCut cut)
    {
        var serializer = new MeshSerializer();
        List<OutlineBuilder> outlines = [];
        foreach (var piece in cut.Pieces)
        {
            Vector3[] points = [.. piece.Select(point => point.AtHeight(0))];
            serializer.AddMesh(points, Vector3.Zero);
            outlines.Add(new OutlineBuilder(points, new MeshTriangulator(points).Triangulate()));
        }

        return serializer.Serialize(new Rect(0, 0, 1, 1), outlines);
    }

    /// <summary>
    /// The cluster counts pieces from 1, while neighbours, shapes and positionInList count from 0.
    /// </summary>
    private static JsonObject ConfigOf(PuzzleCut cut) => new JsonObject
    {
        ["extrudes"] = new JsonObject { ["color"] = Birch },
        ["clusters"] = new JsonObject { ["default"] = Enumerable.Range(1, cut.Pieces.Length).ToJson() },
        ["neighbours"] = cut.Neighbours.Select(places => places.ToJson()).ToJson(),
        ["premium_shapes"] = cut.Figures.Select(figure => figure.Pieces.ToJson()).ToJson(),
        ["premium_shape_outlines"] = cut.Figures.Select(figure =>
            RangesOf(cut, figure).Select(range => new JsonObject { ["positionInList"] = range.Piece, ["start"] = range.Start, ["end"] = range.End }).ToJson()).ToJson(),
    };

    /// <summary>The way round a figure from its highest point, as stretches of its pieces' outlines.</summary>
    private static List<(int Piece, int Start, int End)> RangesOf(PuzzleCut cut, CutFigure figure)
    {
        var sides =
            figure.Pieces.SelectMany(piece => cut.Pieces[piece].Select((_, i) => (Piece: piece, Start: i, End: (i + 1) % cut.Pieces[piece].Length)))
            .ToDictionary(side => (From: cut.Pieces[side.Piece][side.Start], To: cut.Pieces[side.Piece][side.End]));
        // Clockwise pieces follow a common side in opposite directions, so a side whose reverse is
        // present lies inside the figure. Coordinates are compared exactly, so both pieces must
        // hold the same points. ToDictionary throws if two outer sides start at one point.
        var outer = sides.Where(side => !sides.ContainsKey((side.Key.To, side.Key.From))).ToDictionary(side => side.Key.From, side => side.Value);

        List<(int Piece, int Start, int End)> ranges = [];
        var at = outer.Keys.MaxBy(point => point.Y);
        // Sides (4, 10, 11) and (4, 11, 12) join to (4, 10, 12). A lone triangle walked from point
        // 0 gives 0 to 2 and 2 to 0, not 0 to 0. End is below Start where a stretch passes the end
        // of its outline's list.
        for (var i = 0; i < outer.Count; i++)
        {
            var side = outer[at];
            // A stretch that came back to its start would count as empty.
            if (ranges is [.., var last] && last.Piece == side.Piece && last.End == side.Start && last.Start != side.End) ranges[^1] =
                last with { End = side.End };
            else ranges.Add(side);
            at = cut.Pieces[side.Piece][side.End];
        }

        return ranges;
    }
}
