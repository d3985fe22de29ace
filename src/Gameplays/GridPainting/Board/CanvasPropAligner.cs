namespace Orvane.Gameplays.GridPainting;

/// <summary>The tools that lie on the table.</summary>
public interface IPropAligner
{
    void Align(Cell dims);

    /// <param name="sheet">The whole of it.</param>
    /// <param name="seenWidth">Of the table, while all of the sheet is in view.</param>
    void FitToScreen(Bounds sheet, float seenWidth);

    /// <summary>What the tools hold is of the colour that the player has chosen.</summary>
    void WearColor(Color color);

    void HideForFinish();
}

public abstract class PropAlignerBehaviour : OrvaneSceneObject, IPropAligner
{
    public abstract void Align(Cell dims);

    public virtual void FitToScreen(Bounds sheet, float seenWidth) { }

    public virtual void WearColor(Color color) { }

    public virtual void HideForFinish() { }
}

/// <summary>Keeps the tools clear of the picture. Its own children lie below it, or on both sides: where the screen has room for them.</summary>
public sealed class CanvasPropAligner : PropAlignerBehaviour
{
    /// <summary>The room on one side of the sheet that the tools want, and the farthest that they lie from it, for the default width.</summary>
    private const float WantedRoom = 32, Farthest = 20;

    /// <summary>The width of the picture for which all of them are placed.</summary>
    [Field] private float _defaultWidth = 105;

    /// <summary>Cells between picture and the tools below it, for the bare margin.</summary>
    [Field] private float margin = 3;

    /// <summary>Each holds the tools that lie on that side of the sheet on a wide screen.</summary>
    [Field] private Node? left;

    [Field] private Node? right;

    [Field] private List<SpriteRenderer?> ofChosenColor = [];

    /// <summary>Only their materials are told the picture's size.</summary>
    [Field] private List<Node?> _scaledObjects = [];

    [Field] private List<Node?> _leftProps = [];
    [Field] private List<Node?> _rightProps = [];
    private float[]? _leftBaseX;
    private float[]? _rightBaseX;

    private IEnumerable<Node> Listed => _scaledObjects.Concat(_leftProps).Concat(_rightProps).OfType<Node>();

    public override void Align(Cell dims)
    {
        var half = (dims.X - _defaultWidth) / 2;
        Shift(_leftProps, ref _leftBaseX, -half);
        Shift(_rightProps, ref _rightBaseX, half);
        foreach (var drawn in Listed.SelectMany(prop => prop.GetAllInChildren<Drawable>()))
            if (drawn.SharedMaterial?.HasProperty("_Picture_Size") == true)
                drawn.Material!.SetVector("_Picture_Size", new Vector4(dims.X, dims.Y, 0, 0));

        Node.LocalScale = new Vector3(dims.X / _defaultWidth);
        Node.Position = new Vector3(0, 0, -dims.Y / 2f - BoardNodes.FitMargin(margin, dims));
    }

    public override void WearColor(Color color)
    {
        foreach (var thing in ofChosenColor) thing?.Color = color;
    }

    public override void FitToScreen(Bounds sheet, float seenWidth)
    {
        var unit = Node.LocalScale.X;
        var room = (seenWidth - sheet.Size.X) / 2;
        var way = Math.Min(room / 2, Farthest * unit);
        Place(left, sheet.Min.X - way);
        Place(right, sheet.Max.X + way);

        void Place(Node? side, float x)
        {
            if (side is null) return;

            side.LocalPosition = Screen.IsWide ? new Vector3((x - Node.Position.X) / unit, 0, 0) : Vector3.Zero;
            side.LocalScale = new Vector3(Screen.IsWide ? Math.Clamp(room / (WantedRoom * unit), 0, 1) : 1);
        }
    }

    public override void HideForFinish()
    {
        foreach (var prop in Listed.Append(Node)) prop.SetActive(false);
    }

    private static void Shift(List<Node?> props, ref float[]? baseX, float by)
    {
        baseX ??= [.. props.Select(prop => prop?.Position.X ?? 0)];
        for (var i = 0; i < props.Count; i++)
            if (props[i] is { } prop)
                prop.Position = prop.Position with { X = baseX[i] + by };
    }
}
