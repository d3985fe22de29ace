using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Daily;
using Orvane.ContentMaker.Library;
using SkiaSharp;

namespace Orvane.ContentMaker.Tests;

public class ArtDocumentsTests
{
    private static readonly byte[] Key = [1, 2, 3, 4, 5, 6, 7, 8], Vector = [8, 7, 6, 5, 4, 3, 2, 1];
    private static readonly DateOnly Today = new(2026, 12, 26);

    private static IEnumerable<PlannedArt> OneOfEachDaily =>
        DailyPicture.Subjects.SelectMany(subject => subject.Plans).Select(plan => plan.ToArt(Today, Scheme.All[0], plan.Throws[0], isMirrored: false, version: 1));

    [Fact]
    public void Every_picture_of_the_library_keeps_the_rules_of_its_documents() =>
        Parallel.ForEach(PlannedCollection.PlanFor(Today).Where(collection => collection.Type != CollectionType.Daily).SelectMany(collection => collection.Arts).Concat(OneOfEachDaily),
            art => Check(art.Id, PictureCutter.Cut(art.Draw(), art.Picture.Spot)));

    private static void Check(string art, CutPicture picture)
    {
        var (shapesText, spotsText, linesText, metadata) = ArtDocuments.Of(picture, SKRect.Create(picture.Width, picture.Width));
        var facts = Metadata.Read(metadata);
        Assert.True(facts.Colors.Count <= 30 && facts.Colors.Distinct().Count() == facts.Colors.Count, $"{art}: too many colours, or the same twice");

        var shapes = XDocument.Parse(shapesText).Root!.Elements().ToList();
        Assert.Equal(Enumerable.Range(0, facts.Shapes.Count), shapes.Select(shape => int.Parse(Text(shape, "shapeID"))));
        Assert.All(shapes, shape => Assert.Equal("Shape", Text(shape, "ctype")));
        Assert.DoesNotContain(shapes.SelectMany(shape => Text(shape, "d")), character => char.IsWhiteSpace(character) || character == '-');

        var corners = shapes.SelectMany(shape => Points(Text(shape, "d"))).ToList();
        Assert.Equal((0, 0, picture.Width, picture.Height), (corners.Min(point => point.X), corners.Min(point => point.Y), corners.Max(point => point.X), corners.Max(point => point.Y)));

        var spots = XDocument.Parse(spotsText).Root!.Elements().GroupBy(spot => int.Parse(Text(spot, "spotShapeID"))).ToDictionary(group => group.Key, group => group.ToList());
        for (var shape = 0; shape < facts.Shapes.Count; shape++)
        {
            Assert.Equal(Enumerable.Range(0, facts.Shapes[shape].Spots), spots[shape].Select(spot => int.Parse(Text(spot, "spotLocalID"))));
            Assert.All(facts.Labels[shape], label => Assert.True(label.X is > 0 and < 1 && label.Y is > 0 and < 1));
        }
        foreach (var spot in spots.Values.SelectMany(group => group))
        {
            var points = Points(Text(spot, spot.Name.LocalName == "polygon" ? "points" : "d"));
            Assert.True(Area(points) < 0, $"{art}: a spot runs clockwise");
            if (spot.Name.LocalName != "polygon") continue;
            Assert.Equal(6, points.Count);
            Assert.All(points, point => Assert.True(point.X >= 1 && point.Y >= 1 && point.X <= picture.Width - 1 && point.Y <= picture.Height - 1));
        }

        foreach (var line in XDocument.Parse(linesText).Root!.Elements())
        {
            var sides = Text(line, "connectedShapes").Split(',').Select(int.Parse).ToArray();
            Assert.True(sides.Length == 2 && sides[0] < sides[1] && sides[1] < facts.Shapes.Count, $"{art}: a line between {Text(line, "connectedShapes")}");
        }
    }

    [Fact]
    public void A_package_gives_back_its_texts()
    {
        var art = new ArtDocuments("<svg>𝄞 é</svg>", "", "lines; 1 2", "0:0;1\n");

        using var cipher = RC2.Create();
        cipher.Key = Key[..5];
        using var zlib = new ZLibStream(new MemoryStream(cipher.DecryptCbc(ArtPackage.Encipher(ArtPackage.Write(art), Key, Vector), Vector)), CompressionMode.Decompress);
        var text = new StreamReader(zlib, Encoding.UTF8).ReadToEnd();

        Assert.Equal("15 0 10 6;" + art.Shapes + art.Lines + art.Metadata, text);
    }

    private static string Text(XElement element, string attribute) => element.Attribute(attribute)!.Value;

    private static List<(double X, double Y)> Points(string text) =>
        [.. text.Split(['M', 'L', 'Z', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => double.Parse(part, CultureInfo.InvariantCulture)).Chunk(2).Select(pair => (pair[0], pair[1]))];

    private static double Area(List<(double X, double Y)> ring) =>
        ring.Select((point, index) => (From: point, To: ring[(index + 1) % ring.Count])).Sum(edge => edge.From.X * edge.To.Y - edge.To.X * edge.From.Y);

    /// <summary>The metadata text as the game reads it.</summary>
    private sealed record Metadata(List<string> Colors, List<(int Color, int Spots)> Shapes, List<List<(double X, double Y)>> Labels)
    {
        public static Metadata Read(string text)
        {
            var lines = new Queue<string>(text.Split('\n').Skip(3));
            List<string> Section()
            {
                var entries = Enumerable.Range(0, int.Parse(lines.Dequeue())).Select(_ => lines.Dequeue().Split(':')).ToList();
                Assert.Equal(Enumerable.Range(0, entries.Count), entries.Select(entry => int.Parse(entry[0])));
                return [.. entries.Select(entry => entry[1])];
            }

            var colors = Section();
            var shapes = Section().Select(entry => entry.Split(',')).Select(parts => (int.Parse(parts[0]), int.Parse(parts[1]))).ToList();
            var labels = Section().Select(entry => entry.Split(';').SelectMany(Points).ToList()).ToList();
            Assert.Empty(lines);
            Assert.Equal(shapes.Count, labels.Count);
            return new Metadata(colors, shapes, labels);
        }
    }
}
