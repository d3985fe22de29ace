using System.Globalization;

namespace Orvane.Gameplays.Coloring;

/// <summary>What an element of a picture is.</summary>
public enum PathType { None = 0, Shape = 1, Border = 2, Spot = 3 }

/// <summary>Whether the outline of a stroke ends where it began.</summary>
public enum ClosePathRule { ALWAYS = 0, NEVER = 1, AUTO = 2 }

/// <summary>
/// An element of a picture document with its outline, in units of the document with y running down, and with what
/// colouring has made of it so far.
/// </summary>
public abstract class SVGObject
{
    public const string CTYPE = "ctype";
    public const string SHAPE_ID = "shapeID";
    public const string SPOT_LOCAL_ID = "spotLocalID";
    public const string SPOT_SHAPE_ID = "spotShapeID";
    public const string CONNECTED_SHAPES = "connectedShapes";

    private PathType pathType;
    private int shapeID = -1;
    private int spotLocalID = -1;
    private int spotShapeID = -1;
    private List<int>? connectedShapes;
    private List<SVGObject>? spotsInside;

    /// <summary>The outline in all its detail, worked out once.</summary>
    protected List<List<Vector2>>? notOptimizedPath;

    /// <summary>The outline in the detail of <see cref="VPM"/>.</summary>
    protected List<Vector2[]>? cachedOptimizedOutput;

    /// <summary>The outline has changed since <see cref="cachedOptimizedOutput"/> was made.</summary>
    protected bool isOutputStale = true;

    protected SVGObject(AttributeList attributes, SVGPaintable inheritedPaint, Matrix3x2 inheritedTransform)
    {
        AttrList = attributes;
        Paintable = new SVGPaintable(inheritedPaint, attributes);
        transformMatrix = SVGTransformList.Parse(attributes["transform"]) * inheritedTransform;
        SetCustomData();
    }

    protected SpotsVisualSettingsDB SpotSettings { get; } = CachedResourceDatabase<SpotsVisualSettingsDB>.Get()!;

    public enum PolygonSpotType { Hex = 0, Edge = 1, NoPolygon = 2 }

    public AttributeList AttrList { get; }
    public SVGPaintable Paintable { get; }
    public Matrix3x2 transformMatrix { get; }

    public abstract string DefaultName { get; }
    public ClosePathRule ClosePathRule => ClosePathRule.AUTO;

    public PathType PathType { get => pathType; set => AttrList[CTYPE] = (pathType = value).ToString(); }
    public int ShapeID { get => shapeID; set => AttrList[SHAPE_ID] = Text(shapeID = value); }
    public int SpotLocalID { get => spotLocalID; set => AttrList[SPOT_LOCAL_ID] = Text(spotLocalID = value); }
    public int SpotShapeID { get => spotShapeID; set => AttrList[SPOT_SHAPE_ID] = Text(spotShapeID = value); }

    /// <summary>The shapes that a border touches; none for other elements.</summary>
    public List<int>? ConnectedShapes
    {
        get => connectedShapes;
        set
        {
            connectedShapes = value;
            AttrList[CONNECTED_SHAPES] = value is null ? "" : value.ToString(",");
        }
    }

    public PolygonSpotType PolygonType { get; protected set; } = PolygonSpotType.NoPolygon;

    /// <summary>How far a shape is coloured.</summary>
    public ShapeProgress? Progress { get; set; }

    /// <summary>The spots of a shape.</summary>
    public List<SVGObject> SpotsInside => spotsInside ??= [];

    /// <summary>The shape of a spot.</summary>
    public SVGObject? ParentShape { get; private set; }

    /// <summary>The spots into which this one may flow.</summary>
    public List<SVGObject> Neighbours { get; } = [];

    /// <summary>The radius of a round spot; 0 for all else.</summary>
    public float Radius { get; protected set; }

    /// <summary>A point from which the whole outline can be seen, if one is known.</summary>
    public virtual Vector2? Middle => null;

    /// <summary>That of a spot.</summary>
    internal Paint? Paint { get; private protected set; }

    /// <summary>The area in all its detail, for what has to stay inside it.</summary>
    public List<Vector2[]> Area => field ??= InitializePath().ConvertAll(static line => line.ToArray());

    /// <summary>A neighbour has changed: the outline must be fitted before it is drawn again.</summary>
    public bool NeedFitToNeighbours { get; set; } = true;

    /// <summary>The detail in which the outline was last asked for; −1 before.</summary>
    public float VPM { get; protected set; } = -1;

    /// <summary>The box around the outline.</summary>
    public Rect Rect { get; private set; }

    /// <summary>What stands for the element while it is not drawn.</summary>
    public SVGHiddenLayer? HiddenLayer { get; set; }

    /// <summary>Its triangles as they were made last, the area first. Only the content tools keep them.</summary>
    public SVGShape[]? Shapes { get; set; }

    public void StoreShapes(IEnumerable<SVGShape>? shapes)
    {
        if (shapes is not null) Shapes = [.. shapes];
    }

    public void SetParentShape(SVGObject shape) => ParentShape = shape;

    public void AddSpot(SVGObject spot) => SpotsInside.Add(spot);

    /// <summary>Works out the outline and the box around it.</summary>
    public List<List<Vector2>> InitializePath()
    {
        if (notOptimizedPath is not null) return notOptimizedPath;

        notOptimizedPath = BuildPath();
        CalculateRect();
        return notOptimizedPath;
    }

    /// <summary>The outline without points that make no difference at that detail: smaller numbers keep more of them.</summary>
    public List<Vector2[]> GetPath(float vpm)
    {
        InitializePath();
        if (VPM == vpm && !isOutputStale) return cachedOptimizedOutput!;

        cachedOptimizedOutput = Optimize(vpm);
        (VPM, isOutputStale) = (vpm, false);
        return cachedOptimizedOutput;
    }

    /// <summary>Tells a spot what it was cut from. All spots know that before any looks for its neighbours.</summary>
    public virtual void PlaceIn(Honeycomb? honeycomb) { }

    /// <summary>Finds the spots of the same shape into which this one may flow.</summary>
    public virtual void FindNeighbours()
    {
        if (Paint is null || ParentShape is not { } shape) return;

        // Two circles reach each other from at most four radii between the boxes' middles.
        SpotsNearby.Of(shape).Visit(Rect.Center, 4 * ArtMetaData.hexSize, this, static (self, other) =>
        {
            if (other.Paint is { } theirs && self.Paint!.Reaches(theirs)) self.Neighbours.Add(other);
        });
    }

    /// <summary>Lets the outline flow into those of coloured neighbours.</summary>
    /// <param name="informNeighbours">Tell them to do the same.</param>
    public void FitToNeighbours(bool informNeighbours)
    {
        if (!IsMerging || Paint is null) return;

        if (informNeighbours)
            foreach (var neighbour in Neighbours) neighbour.NeedFitToNeighbours = true;
        (NeedFitToNeighbours, isOutputStale) = (false, true);
    }

    public override string ToString() => $"{GetType().Name} ShapeID: {shapeID} SpotShapeID: {spotShapeID} SpotLocalID: {spotLocalID}";

    protected virtual bool IsMerging => SpotSettings.MergeWithNeighbours;

    /// <summary>The coloured spots into which this one flows, itself among them.</summary>
    private protected List<Paint> FindJoined()
    {
        List<Paint> joined = [];
        if (!IsMerging) return joined;

        joined.Add(Paint!);
        foreach (var neighbour in Neighbours)
            if (neighbour.IsMerging && neighbour.Paintable.visibility == SVGVisibility.Visible) joined.Add(neighbour.Paint!);
        return joined;
    }

    protected abstract List<List<Vector2>> BuildPath();

    protected virtual List<Vector2[]> Optimize(float vpm)
    {
        List<Vector2[]> output = new(notOptimizedPath!.Count);
        foreach (var line in notOptimizedPath)
            if (line.Count > 2) output.Add(Outline2D.Simplify(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(line), 0.1f * vpm));
        return output;
    }

    private void CalculateRect()
    {
        var (min, max) = (new Vector2(10000), Vector2.Zero);
        foreach (var line in notOptimizedPath!)
            foreach (var point in line) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        Rect = Rect.FromCorners(min, max);
    }

    private void SetCustomData()
    {
        var kind = AttrList[CTYPE];
        if (kind.Length > 0 && !Enum.TryParse(kind, out pathType)) Log.Error($"An element of the picture is of the unknown kind '{kind}'.");

        switch (pathType)
        {
            case PathType.Shape:
                shapeID = ReadId(SHAPE_ID);
                break;
            case PathType.Spot:
                (spotLocalID, spotShapeID) = (ReadId(SPOT_LOCAL_ID), ReadId(SPOT_SHAPE_ID));
                break;
            case PathType.Border:
                connectedShapes = ReadConnectedShapes();
                break;
        }
    }

    private int ReadId(string attribute)
    {
        if (int.TryParse(AttrList[attribute], NumberStyles.Integer, CultureInfo.InvariantCulture, out var id)) return id;

        Log.Error($"An element of the picture has '{AttrList[attribute]}' as its {attribute}.");
        return -1;
    }

    private List<int> ReadConnectedShapes()
    {
        List<int> shapes = [];
        foreach (var part in AttrList[CONNECTED_SHAPES].Split(','))
        {
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var shape))
            {
                shapes.Add(shape);
                continue;
            }

            Log.Error($"A line of the picture lies between the shapes '{AttrList[CONNECTED_SHAPES]}'.");
            return [];
        }

        return shapes;
    }

    private static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
