namespace Orvane.Gameplays.Jigsaw;

public interface IScrollItem
{
    PieceID PieceID { get; }
    Vector2 DefaultSize { get; }
    Vector2 CurrentSize { get; }

    /// <summary>Within the row, in pixels.</summary>
    Rect GetRect();

    /// <param name="onDone">Is not called if a show takes over.</param>
    void Hide(Action<PieceID> onDone);

    /// <param name="onDone">Is not called if a hide takes over.</param>
    void Show(Action<PieceID> onDone);

    void SetHighlight(float factor);

    /// <summary>Of its middle, within the row.</summary>
    void SetHorizontalPosition(float x);

    void Destroy();
}

/// <summary>A piece in the tray with its number. Measures are shares of the tray's height.</summary>
public sealed class ScrollItem : Component, IScrollItem
{
    private const float Width = 0.75f, PieceSize = 0.6f, PieceHeight = 0.4f, LabelHeight = 0.84f, LabelSize = 0.136f, Lift = 0.02f, Growth = 0.12f;
    private const float GrowSeconds = 0.35f;

    // Stood up, and tipped back by 22° so that its wood shows.
    private static readonly Vector3 Upright = new(-68, 0, 0);

    [Field] private Node piece3DHolder = null!;
    [Field] private WorldText textMesh = null!;
    [Field] private BoxCollider boxCollider = null!;
    [Field] private Node previewHolder = null!;
    [Field] private MeshRenderer shadow = null!;
    private Piece3D piece3D = null!;
    private float trayHeight;
    private float scale;
    private float visibility = 1;
    private Tween? growing;

    public PieceID PieceID => piece3D.PieceID;
    public Vector2 DefaultSize => new(Width * trayHeight);
    public Vector2 CurrentSize => DefaultSize with { X = visibility * DefaultSize.X };

    public void Initialize(Piece3D piece, string label, float height)
    {
        (piece3D, textMesh.Content, trayHeight) = (piece, label, height);
        var mesh = shadow.Mesh = piece.MeshRenderer.Mesh!;
        scale = PieceSize * height / Math.Max(mesh.Bounds.Size.X, mesh.Bounds.Size.Z);
        piece.Node.SetParent(piece3DHolder, keepWorldPlacement: false);
        piece.LocalPosition = shadow.LocalPosition = -mesh.Bounds.Center;
        (piece3DHolder.LocalAngles, piece3DHolder.LocalScale) = (Upright, new Vector3(scale));
        piece3DHolder.LocalPosition = new Vector3(0, PieceHeight * height, 0);

        // The shadow is the piece once more, behind it and a little lower.
        var shadowHolder = shadow.Node.Parent!;
        (shadowHolder.LocalAngles, shadowHolder.LocalScale) = (Upright, new Vector3(scale, 0.01f, scale));
        shadowHolder.LocalPosition = piece3DHolder.LocalPosition + new Vector3(0.01f, -0.055f, 1) * height;

        (textMesh.LocalPosition, textMesh.FontSize) = (new Vector3(0, LabelHeight * height, 0), LabelSize * height);

        // Reaches down to the edge of the screen: the tray may be higher than its row.
        (boxCollider.Center, boxCollider.Size) = (Vector3.Zero, new Vector3(DefaultSize.X, 2 * height, 1));
    }

    public Rect GetRect() => new(new Vector2(LocalPosition.X, PieceHeight * trayHeight) - CurrentSize / 2, CurrentSize);

    public void SetHorizontalPosition(float x) => LocalPosition = new Vector3(x, 0, 0);

    void IScrollItem.Destroy() => Destroy(Node);

    public void SetHighlight(float factor) =>
        (previewHolder.LocalPosition, previewHolder.LocalScale) = (new Vector3(0, factor * Lift * trayHeight, 0), new Vector3(1 + factor * Growth));

    public void Show(Action<PieceID> onDone)
    {
        SetHighlight(0);
        Grow(1).OnEnd(piece3D.ChangeToSurfaceOpaqueMaterial).OnEnd(() => onDone(PieceID));
    }

    public void Hide(Action<PieceID> onDone)
    {
        piece3D.ChangeToSurfaceTransparencyMaterial();
        Grow(0).OnEnd(() => onDone(PieceID));
    }

    private Tween Grow(float to)
    {
        growing?.Kill();
        boxCollider.Enabled = to > 0;
        return growing = Tween.To(() => visibility, SetVisibility, to, GrowSeconds).Ease(Easing.OutCubic).For(this);
    }

    private void SetVisibility(float factor)
    {
        visibility = factor;
        textMesh.Color = textMesh.Color with { A = factor };
        piece3D.MeshRenderer.GetSlotOverrides(PuzzlePieceMeshValidator.SURFACE_SUB_MESH_ID).SetColor("_Color", Color.White with { A = factor });

        // The wood cannot fade, so the piece shrinks as well.
        piece3DHolder.LocalScale = new Vector3(scale * factor);
        previewHolder.SetActive(factor > 0);
        textMesh.Node.SetActive(factor > 0);
        shadow.Enabled = factor >= 1;
    }
}
