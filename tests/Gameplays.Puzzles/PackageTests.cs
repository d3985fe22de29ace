using System.IO.Compression;
using System.Text;
using Orvane.ContentMaker.Jigsaw;
using Orvane.ContentMaker.Library;
using Orvane.Gameplays.Puzzles.Pjd;

namespace Orvane.Gameplays.Puzzles.Tests;

public sealed class PackageTests : IDisposable
{
    private static readonly PlannedArt[] Arts = [.. PlannedCollection.PlanFor(new DateOnly(2026, 3, 1)).SelectMany(collection => collection.Arts)];

    private static readonly Lazy<byte[]> Sample = new(() =>
    {
        var cut = new JigsawCutter(8, 10, ["bird", "key"], new Chance(1)).Cut();
        using var picture = new PuzzlePainter(Arts[0].Draw(), cut, 1).PaintTop(64);
        return PuzzlePackage.Write(cut, picture, picture, paperMask: null);
    });

    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>Every twelfth picture; the environment variable asks for all, after a change to the cutters.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_library_is_cut_into_pieces_that_can_be_built_and_leave_no_hole(bool isBlocks)
    {
        PuzzleWriter writer = isBlocks ? new BlockJigsawWriter() : new JigsawWriter();
        var step = Environment.GetEnvironmentVariable("ORVANE_ALL_CUTS") is null ? 12 : 1;
        foreach (var art in Arts.Where((_, i) => i % step == 0))
        {
            var cut = writer.Cut(art);
            var set = PuzzlePackage.OutlinesOf(cut);
            var builder = new MeshBuilder(set, 0.1f);
            var area = set.Meshes.Select((_, i) => builder.BuildPieceMesh(i, 0).Mesh).Sum(mesh => mesh.Indices.ToArray().Chunk(3)
                .Sum(corners => -MeshUtilities.TriangleNormalVectorSign(mesh.Points[corners[0]], mesh.Points[corners[1]], mesh.Points[corners[2]]) / 2));

            Assert.True(Math.Abs(area / builder.Bounds.Size.X / builder.Bounds.Size.Z - 1) < (isBlocks ? 0.01 : 0.0005), art.Id);
            Assert.All(cut.Neighbours.Index(), piece => Assert.All(piece.Item, other => Assert.Contains(piece.Index, cut.Neighbours[other])));
        }
    }

    [Fact]
    public void A_package_is_the_same_each_time() => Assert.Equal(new JigsawWriter().MakePackage(Arts[0]), new JigsawWriter().MakePackage(Arts[0]));

    [Fact]
    public void Figures_come_with_a_closed_outline_that_starts_at_their_highest_point()
    {
        var content = Read([.. Sample.Value, .. new byte[15]]);

        Assert.Equal([2, 1], content.PremiumData.GetAllPremiumShapes().Select(shape => shape.Pieces.Count));
        foreach (var outline in content.PremiumData.GetAllPremiumShapes().Select(shape => content.PremiumData.GetOutlineOfPremiumShape(shape.ID)))
        {
            Assert.Equal(outline.Max(point => point.Z), outline[0].Z, 1e-4);
            Assert.InRange(Vector3.Distance(outline[0], outline[^1]), 0, 1e-4f);
        }
    }

    [Theory]
    [InlineData(null, "config.json doesn't exist in zip file!")]
    [InlineData("null", "JSON can't be null!")]
    [InlineData("{}", "Json doesn't contains info about extrudes")]
    [InlineData("""{"extrudes":{"color":"wood"}}""", "Json didn't contain a correctly color definition!")]
    [InlineData("""{"extrudes":{"color":"#C9A77A"},"clusters":{"default":[]}}""", "Clusters is null or empty")]
    [InlineData("""{"extrudes":{"color":"#C9A77A"},"clusters":{"default":[1,2]}}""", "a number of its own")]
    public void A_bad_configuration_says_what_is_wrong(string? config, string complaint) => Assert.Contains(
        complaint, Assert.ThrowsAny<ArgumentException>(() => Read(With("config.json", _ => config is null ? null : Encoding.UTF8.GetBytes(config))))
            .Message);

    [Fact]
    public void An_entry_that_unpacks_to_far_too_much_is_refused() =>
        Assert.Throws<InvalidDataException>(() => Read(With("meshes.dat", _ => new byte[64 << 20])));

    [Fact]
    public void A_picture_of_far_too_many_pixels_is_refused_before_it_is_unpacked()
    {
        var package = With("mainTexture.jpg", picture =>
        {
            // Behind the marker that begins the frame stand its length, its depth, and the two sides.
            var sides = picture.AsSpan().IndexOf((byte[])[0xFF, 0xC0]) + 5;
            (picture[sides], picture[sides + 2]) = (0x1F, 0x1F);
            return picture;
        });

        Assert.Contains("too large", Assert.Throws<InvalidDataException>(() => Read(package)).Message);
    }

    /// <summary>The environment variable gives more rounds.</summary>
    [Fact]
    public void A_damaged_package_is_refused_or_gives_a_puzzle_of_a_real_size()
    {
        var chance = new Chance(5);
        for (var round = int.Parse(Environment.GetEnvironmentVariable("ORVANE_FUZZ_ROUNDS") ?? "60"); round > 0; round--)
        {
            var entry = chance.Of(["meshes.dat", "meshes.dat", "config.json", "mainTexture.jpg", "outlinesTexture.png", ""]);
            var package = entry == "" ? Damage(Sample.Value) : With(entry, Damage);
            ContentProvider? content = null;
            var failure = Record.Exception(() => content = Read(package));

            Assert.False(failure is NullReferenceException or OutOfMemoryException or IndexOutOfRangeException, $"{entry}: {failure}");
            Assert.True(content is null || float.IsNormal(content.PuzzleData.Bounds.Size.Length()));
        }

        byte[] Damage(byte[] whole)
        {
            var bytes = chance.Range(0, 5) == 0 ? whole[..chance.Range(1, whole.Length)] : [.. whole];
            for (var i = chance.Range(1, 5); i > 0; i--) bytes[chance.Range(0, chance.IsHeads() ? bytes.Length : Math.Min(60, bytes.Length))] =
                (byte)chance.Next();
            return bytes;
        }
    }

    private static ContentProvider Read(byte[] package) => new PjdContentParser().Extract(new MemoryStream(package));

    private static byte[] With(string name, Func<byte[], byte[]?> change)
    {
        using var package = new MemoryStream();
        package.Write(Sample.Value);
        using (var archive = new ZipArchive(package, ZipArchiveMode.Update, leaveOpen: true))
        {
            var changed = change(Commons.StreamExtensions.ToBytes(archive.GetEntry(name)!.Open()));
            archive.GetEntry(name)!.Delete();
            using var entry = changed is null ? null : archive.CreateEntry(name).Open();
            entry?.Write(changed);
        }

        return package.ToArray();
    }
}
