namespace Orvane.Gameplays.GridPainting;

/// <summary>The tools that lie on the table.</summary>
public interface IPropAligner
{
    void Align(Cell dims);

    void HideForFinish();
}

public abstract class PropAlignerBehaviour : OrvaneSceneObject, IPropAligner
{
    public abstract void Align(Cell dims);

    public virtual void HideForFinish() { }
}

/// <summary>For a table without tools.</summary>
public sealed class DisabledPropAligner : PropAlignerBehaviour
{
    public override void Align(Cell dims) { }
}

/// <summary>Keeps the tools clear of the picture. Its own children lie below it, where a screen that stands upright has room for them.</summary>
public sealed class CanvasPropAligner : PropAlignerBehaviour
{
    /// <summary>The width of the picture for which all of them are placed.</summary>
    [Field] private float _defaultWidth = 105;

    /// <summary>Cells between picture and the tools below it, for the bare margin.</summary>
    [Field] private float margin = 3;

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
