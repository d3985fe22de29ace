using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>A number on the picture: a disc with a rim in the colour that its shape is to get.</summary>
public sealed class NumberVisual : OrvaneSceneObject
{
    private const float FirstStrength = 0.2f;
    private const float SelectedStrength = 1;
    private const float OtherStrength = 0.35f;

    // The disc shrinks to stay inside its shape, and so never meets another; smaller than this it could not be read.
    private const float LeastRoom = 0.6f;

    [Field] private NumberBounce bounce = null!;
    [Field] private WorldText textMesh = null!;
    [Field] private Node holder = null!;
    [Field] private SpriteRenderer bgSpriteRenderer = null!;
    [Field] private SpriteRenderer fillSpriteRenderer = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    private readonly NumberButton button = new();
    private Color color;
    private Color themeTintColor = Color.White;
    private int colorID;
    private float room;
    private float radius = 1;
    private float actualScaler;
    private bool isInitDone;
    private bool isWanted = true;

    public int ShapeID { get; private set; }
    public NumberButton Button => button;
    public bool IsVisible => holder.IsActiveSelf;

    /// <param name="room">How far the border of the shape is away, in picture units.</param>
    public void Initialize(
        int shapeID, ArtColorsPalette.Info color, float room, Action<int> onClick, NumberButtonsSizeAdjuster sizeAdjuster, float scale, SelectedColorController selectedColorController)
    {
        ShapeID = shapeID;
        colorID = color.Id;
        this.color = color.Color;
        this.room = room;
        button.Initialize(Node, color.Id, onClick, sizeAdjuster, selectedColorController);
        Node.LocalScale = Vector3.One * scale;
        SetBGColor(FirstStrength);
        fillSpriteRenderer.Node.SetActive(true);
        textMesh.Content = color.VisualId.ToString();
        bounce.Initialize(scale, sizeAdjuster);
        isInitDone = true;
    }

    public void RefreshColor(int selectedColorID)
    {
        if (isWanted) SetBGColor(selectedColorID == colorID ? SelectedStrength : OtherStrength);
    }

    public void SetVisible(bool isVisible)
    {
        isWanted = isVisible;
        Fit(radius);
    }

    /// <summary>Takes a size in picture units, or hides when the shape is too small for it.</summary>
    public void Fit(float newRadius)
    {
        radius = newRadius;
        var isShown = isWanted && room >= radius * LeastRoom;
        holder.SetActive(isShown);
        if (isShown) holder.LocalScale = new Vector3(new Vector2(Math.Min(radius, room)), 1);
    }

    public void Bounce() => bounce.Bounce();

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(SetColor, ColorPlacement.PaletteColorButtonTint);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetColor);

    private void SetColor(Color tint)
    {
        themeTintColor = tint;
        if (isInitDone) SetBGColor(actualScaler);
    }

    private void SetBGColor(float strength)
    {
        var share = (themeTintColor.ToVector() - Color.White.ToVector()).LengthSquared() < 1e-10f ? 0 : 0.2f;
        var tinted = Color.Lerp(color, themeTintColor, share);
        bgSpriteRenderer.Color = Color.Lerp(Color.White, tinted, strength);
        actualScaler = strength;
    }
}
