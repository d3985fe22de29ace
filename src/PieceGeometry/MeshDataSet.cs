using System.Text;

namespace Orvane.PieceGeometry;

/// <summary>A point of the outline file. The puzzle's longer side runs from −32767 to 32767; Y becomes the board's z.</summary>
public readonly record struct PuzzleMeshDataPoint(short X, short Y)
{
    public Vector2 Position => new(X, Y);

    public override int GetHashCode() => (X.GetHashCode() * 397) ^ Y.GetHashCode();
}

/// <summary>One piece: its clockwise outline, and the part of the picture that its bounds cover.</summary>
public readonly record struct PuzzleMeshData(PuzzleMeshDataPoint Pivot, PuzzleMeshDataPoint LabelPoint, PuzzleMeshDataPoint[] Vertices, Rect UVRect);

/// <summary>The file "meshes.dat": the outlines of all pieces of a puzzle.</summary>
public sealed class MeshDataSet
{
    public List<PuzzleMeshData> Meshes { get; } = [];

    public void AddMesh(PuzzleMeshDataPoint pivot, PuzzleMeshDataPoint labelPoint, PuzzleMeshDataPoint[] edges, Rect uvRect) =>
        Meshes.Add(new PuzzleMeshData(pivot, labelPoint, edges, uvRect));

    /// <summary>Appends the pieces of the stream, which stays open. Those read before a failure stay.</summary>
    public void Load(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        for (int left = reader.ReadInt16(); left > 0; left--)
        {
            var count = reader.ReadInt16();
            if (count < 0) throw new InvalidDataException($"Piece {Meshes.Count} claims to have {count} points.");

            var (pivot, label) = (ReadPoint(), ReadPoint());
            var uvRect = new Rect(ReadReal(), ReadReal(), ReadReal(), ReadReal());
            var points = new PuzzleMeshDataPoint[count];
            for (var i = 0; i < count; i++) points[i] = ReadPoint();
            AddMesh(pivot, label, points, uvRect);
        }

        PuzzleMeshDataPoint ReadPoint() => new(reader.ReadInt16(), reader.ReadInt16());
        float ReadReal() => (float)reader.ReadDouble();
    }

    public void Save(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write((short)Meshes.Count);
        foreach (var (pivot, label, points, uv) in Meshes)
        {
            writer.Write((short)points.Length);
            Write(pivot);
            Write(label);
            foreach (var real in (ReadOnlySpan<double>)[uv.X, uv.Y, uv.Width, uv.Height]) writer.Write(real);
            foreach (var point in points) Write(point);
        }

        void Write(PuzzleMeshDataPoint point)
        {
            writer.Write(point.X);
            writer.Write(point.Y);
        }
    }
}

public static class MeshDataSetExtension
{
    public static BoundsTracker GetMeshBounds(this PuzzleMeshData mesh) => BoundsTracker.Of(mesh.Vertices.Select(point => point.Position));

    /// <summary>The board units that the file's whole range spans if the smaller side of the average piece is to have that size.</summary>
    public static float ComputeScaleFromAveragePieceSize(this MeshDataSet meshDataSet, float targetAveragePieceSize)
    {
        var (puzzle, sum) = (new BoundsTracker(), Vector2.Zero);
        foreach (var piece in meshDataSet.Meshes.Select(GetMeshBounds))
        {
            puzzle.AddPoint(piece.Min);
            puzzle.AddPoint(piece.Max);
            sum += piece.Max - piece.Min;
        }

        var mean = sum / meshDataSet.Meshes.Count;
        return Math.Max(puzzle.Width, puzzle.Height) / Math.Min(mean.X, mean.Y) * targetAveragePieceSize;
    }
}
