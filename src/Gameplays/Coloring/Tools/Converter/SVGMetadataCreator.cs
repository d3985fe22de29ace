/*
 * Gathers what the game needs to know of a picture and turns it into lines of text. The
 * constructor checks the length of the palette, ExtractMetadata fills the colours, spot counts and
 * number places, and GetSerializedMetaData writes them out, so they have to be called in that
 * order. Shapes, spots and regions of the art texture are tied together by ids: a region leads to
 * the spot under it, and the spot to its shape.
 */
using System.Globalization;
using System.Text;

namespace Orvane.Gameplays.Coloring;

/// <summary>Writes the facts of a picture: its size, its palette, and for each shape the colour, the spots and the places of its number.</summary>
public sealed class SVGMetadataCreator
{
    /// <summary>
    /// Has to match the place of the preview line, which GetSerializedMetaData writes first.
    /// </summary>
    public const int PREWIEV_CROP_INFO_LINE = 0;

    private const string NUMBER_POSITIONS_SEPARATOR = ";";
    private const string COLOR_ENTRY_FORMAT = "{0}:{1},{2},{3}";
    private const string SHAPE_COLOR_AND_SPOTS_IN_SHAPE_FORMAT = "{0}:{1},{2}";
    private const string SHAPE_COLORS_NUMBERS_POSITIONS_FORMAT = "{0}:{1}";
    private const string NUMBER_POSITION_FORMAT = "{0},{1}";
    private const string FLOATS_PRECISION = "F3";
    private const int MostColors = 30;

    private readonly List<SVGLayer> shapes;
    private readonly List<SVGLayer> spots;
    private readonly Texture artTexture;
    private readonly Texture paletteTexture;
    private readonly Vector2 meshSize;
    private readonly List<Color> colors = [];
    /// <summary>
    /// Holds just the shapes whose fill is in the palette, and so decides which shapes reach the
    /// text. It is empty until ExtractMetadata has run.
    /// </summary>
    private readonly OrderedDictionary<SVGObject, int> shapesColorIDs = [];
    private readonly Dictionary<SVGObject, int> spotsCountInShapes = [];
    /// <summary>
    /// Shapes come in the order in which their regions were found, then those that needed the
    /// fallback, so this section can run in another order than the one with the colours. Entries
    /// are matched by ShapeID.
    /// </summary>
    private readonly OrderedDictionary<SVGObject, List<Vector2>> shapesNumbersPositions = [];

    /// <summary>The layers have to be linked already.</summary>
    /// <exception cref="InvalidDataException">The palette is too long.</exception>
    public SVGMetadataCreator(List<SVGLayer> shapes, List<SVGLayer> spots, Texture artTexture, Texture paletteTexture, Vector2 meshSize)
    {
        this.shapes = shapes;
        this.spots = spots;
        this.artTexture = artTexture;
        this.paletteTexture = paletteTexture;
        this.meshSize = meshSize;
        ValidatePallete();
    }

    /// <summary>The shapes whose fill the palette lacks. They are left out of the text.</summary>
    public IEnumerable<SVGObject> ShapesWithoutColor => shapes.Select(layer => layer.svgObject).Where(shape => !shapesColorIDs.ContainsKey(shape));

    public static string GetArtPreviewLineString(Vector2 position, float size) => Format("{0}:{1};{2}", position.X, position.Y, size);

    /// <param name="debugMode">Takes no trouble over the places of the numbers.</param>
    public void ExtractMetadata(bool debugMode)
    {
        // The colours come first, because the later steps leave out shapes that are not in
        // shapesColorIDs. A second call would add the palette again and fail on its duplicates.
        ExtractColorsAndShapesColors();
        CalculateSpotsCountInShapes();
        AssignNumbersPositionsToShapes(FlipYCoordinate(new PixelGroupsNumbersPositionsDesignator(artTexture).Designate(debugMode)));
        // Shapes that no region led to get one place from their own triangles. The division turns
        // mesh units, where y runs down from 0 into the negative, into shares from the top: with a
        // mesh of 200 by 100, (50, -25) becomes (0.25, 0.25).
        foreach (var shape in shapesColorIDs.Keys.Where(shape => !shapesNumbersPositions.ContainsKey(shape)))
            shapesNumbersPositions[shape] = [ShapeNumberPositionsAlternativeDetector.DetectNumberPosition(shape) / (meshSize * new Vector2(1, -1))];
    }

    public string GetSerializedMetaData()
    {
        var text = new StringBuilder();
        AddTextWithNewLine(text, GetArtPreviewLineString(new Vector2(50, 50), 100));
        AddTextWithNewLine(text, Format("{0}:{1}", meshSize.X, meshSize.Y));
        AddTextWithNewLine(text, Format("{0}", DetectHexSize()));
        AddSection([.. colors.Select((color, id) => Format(COLOR_ENTRY_FORMAT, id, Fixed(color.R), Fixed(color.G), Fixed(color.B)))]);
        AddSection([.. shapesColorIDs.Select(shape => Format(SHAPE_COLOR_AND_SPOTS_IN_SHAPE_FORMAT, shape.Key.ShapeID, shape.Value, CountSpots(shape.Key)))]);
        AddSection([.. shapesNumbersPositions.Select(shape =>
            Format(SHAPE_COLORS_NUMBERS_POSITIONS_FORMAT, shape.Key.ShapeID, GetPositionsListSerialized(shape.Value)))]);
        return text.ToString();

        void AddSection(List<string> entries)
        {
            AddTextWithNewLine(text, Format("{0}", entries.Count));
            foreach (var entry in entries) AddTextWithNewLine(text, entry);
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point a point; a decimal comma would clash with the
    /// commas between values.
    /// </summary>
    private static string Format(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);

    private static string Fixed(float number) => number.ToString(FLOATS_PRECISION, CultureInfo.InvariantCulture);

    private static void AddTextWithNewLine(StringBuilder sb, string text) => sb.Append(text).Append('\n');

    private static string GetPositionsListSerialized(List<Vector2> list) =>
        string.Join(NUMBER_POSITIONS_SEPARATOR, list.Select(place => Format(NUMBER_POSITION_FORMAT, Fixed(place.X), Fixed(place.Y))));

    /// <summary>
    /// The designator counts from the bottom and the text from the top, so 0.2 becomes 0.8.
    /// </summary>
    private static List<List<Vector2>> FlipYCoordinate(List<List<Vector2>> numbersPositionsInPixelsGroups) =>
        numbersPositionsInPixelsGroups.ConvertAll(places => places.ConvertAll(place => place with { Y = 1 - place.Y }));

    private void ValidatePallete()
    {
        // Each pixel of the palette's width is one colour: 30 pass, 31 throw. The message spells
        // out its 30, so change it along with MostColors.
        if (paletteTexture.Width > MostColors) throw new InvalidDataException("Too many colors in pallete, max is 30. But here is " + paletteTexture.Width);
    }

    private void ExtractColorsAndShapesColors()
    {
        colors.AddRange(paletteTexture.GetPixels(0, 0, paletteTexture.Width, 1));
        foreach (var (place, layer) in shapes.Index())
        {
            var fill = layer.svgObject.Paintable.FillColor;
            // The position in the palette becomes the colour's id. A fill that is not found is
            // only logged, and the shape stays out of the text.
            if (colors.IndexOf(fill) is >= 0 and var id) shapesColorIDs[layer.svgObject] = id;
            else Log.Error(Format("{0}. {1}. Color: {2} not in palette! Shape: {3}", "SVGMetadataCreator", "ExtractColorsAndShapesColors", fill.ToHex(), place));
        }

        // IndexOf returns the first match, so no shape could ever get the id of a second equal
        // entry.
        foreach (var (first, color) in colors.Index())
            if (colors.IndexOf(color, first + 1) is >= 0 and var second)
                throw new InvalidDataException(Format("The same colors in palette at : {0} and {1}", first, second));
    }

    private void CalculateSpotsCountInShapes()
    {
        // ToDictionary throws on a repeated key, hence DistinctBy, which keeps the first shape of
        // each id.
        var byId = shapesColorIDs.Keys.DistinctBy(shape => shape.ShapeID).ToDictionary(shape => shape.ShapeID);
        foreach (var spot in spots)
            if (byId.TryGetValue(spot.svgObject.SpotShapeID, out var shape)) spotsCountInShapes[shape] = spotsCountInShapes.GetValueOrDefault(shape) + 1;
    }

    private int CountSpots(SVGObject shape)
    {
        // A failed lookup leaves count at 0, so the shape is still written, with no spots.
        if (!spotsCountInShapes.TryGetValue(shape, out var count)) Log.Plain($"Shape :{shape.ShapeID} at {shape.Rect.Center}have not connected spots");
        return count;
    }

    private void AssignNumbersPositionsToShapes(List<List<Vector2>> numbersPositionsInPixelsGroups)
    {
        foreach (var places in numbersPositionsInPixelsGroups)
        {
            // Undoes the step to shares: in a mesh of 200 by 100, (0.25, 0.25) becomes (50, -25).
            // The first place stands for the whole region; the list has one, since Designate drops
            // empty lists.
            var point = Vector2.Clamp(places[0], Vector2.Zero, Vector2.One) * meshSize * new Vector2(1, -1);
            // A region with no spot under its first place is passed over; its shape may still get
            // the fallback in ExtractMetadata.
            if (spots.Find(layer => ShapeFinderHelper.InsideShape(layer.shapes[0], point))?.svgObject is not { } spot) continue;

            if (shapes.Find(layer => spot.SpotShapeID >= 0 && layer.svgObject.ShapeID == spot.SpotShapeID)?.svgObject is not { } shape)
                Log.Plain("Spot not found any shape");
            else if (shapesNumbersPositions.TryGetValue(shape, out var known))
            {
                // Two regions led to the same shape, so the later places are appended to the known
                // ones.
                Log.Error("You should never be here.");
                known.AddRange(places);
            }
            else if (shapesColorIDs.ContainsKey(shape)) shapesNumbersPositions[shape] = places;
        }
    }

    private float DetectHexSize()
    {
        foreach (var spot in spots)
        {
            // Seven points make six edges, as a hexagon has. Other spots are skipped, and the
            // first that passes the test below gives the size.
            if (spot.svgObject is not SVGPolygonElement || spot.svgObject.GetPath(0.2f) is not [{ Length: 7 } ring, ..]) continue;

            var edges = ring.Zip(ring.Skip(1), Vector2.Distance).ToList();
            // Each edge may differ from the first by one percent: with a first edge of 10, from
            // 9.9 to 10.1. The result is the mean of the six.
            if (edges.TrueForAll(edge => edge >= 0.99f * edges[0] && edge <= 1.01f * edges[0])) return edges.Average();
        }

        throw new InvalidDataException("Cannot detect hex size! Check if spots svg file contains polygons. ");
    }
}
