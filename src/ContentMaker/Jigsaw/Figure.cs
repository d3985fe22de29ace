using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Orvane.ContentMaker.Jigsaw;

/// <summary>One of the drawings in the folder "Figures", laid onto a puzzle.</summary>
/// <param name="Outline">Clockwise, in short steps.</param>
/// <param name="Seams">Where it is parted into pieces, as places on the outline.</param>
internal sealed record Figure(Vector2[] Outline, (int From, int To)[] Seams)
{
    /// <summary>The places on the outline in which other lines end.</summary>
    public SortedSet<int> Ends { get; } = [.. Seams.SelectMany(seam => new[] { seam.From, seam.To })];

    /// <summary>The outline as lines of the net.</summary>
    public List<SawLine> Lines { get; } = [];

    /// <param name="isParted">A parted figure is larger. One that was drawn without seams is always whole.</param>
    public static Figure Lay(string name, bool isParted, Vector2 middle, float degrees, bool isMirrored)
    {
        using var file = typeof(Figure).Assembly.GetManifestResourceStream($"Jigsaw/{name}.svg")
            ?? throw new ArgumentException($"There is no figure '{name}'.");
        var shapes = XDocument.Load(file).Root!.Elements().ToLookup(element => element.Name.LocalName);
        var seams = isParted ? shapes["line"].ToList() : [];
        var scale = (seams.Count > 0 ? 2.9f : 2) / 100;

        Vector2[] ring = [.. ((string)shapes["polygon"].First().Attribute("points")!).Split(' ', ',').Chunk(2).Select(pair => Place(pair[0], pair[1]))];
        if (Plane.Area(ring) < 0) Array.Reverse(ring);
        Vector2[] outline = [.. Plane.Divide([.. ring, ring[0]], 0.08f)];
        return new Figure(outline, [.. seams.Select(seam => (Nearest(seam, 1), Nearest(seam, 2)))]);

        Vector2 Place(string x, string y) => middle + new Vector2((Read(x) - 50) * (isMirrored ? -scale : scale), (50 - Read(y)) * scale).Turned(degrees);

        int Nearest(XElement seam, int end)
        {
            var point = Place((string)seam.Attribute($"x{end}")!, (string)seam.Attribute($"y{end}")!);
            return outline.Index().MinBy(place => Vector2.Distance(place.Item, point)).Index;
        }

        static float Read(string number) => float.Parse(number, CultureInfo.InvariantCulture);
    }

    public Vector2 At(int place) => Outline[(place + Outline.Length) % Outline.Length];

    public Vector2 OutwardAt(int place) => (At(place + 2) - At(place - 2)).Unit().Left();

    public IEnumerable<Face> FacesIn(Dictionary<Walk, Face> faces) => Lines.Select(line => faces[new Walk(line, true)]).Distinct();
}
