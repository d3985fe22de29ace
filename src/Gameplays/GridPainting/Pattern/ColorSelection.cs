namespace Orvane.Gameplays.GridPainting;

/// <summary>The colour in the player's hand.</summary>
public interface IColorSelection
{
    /// <summary>Also when the same colour is chosen again.</summary>
    OrvaneEventSource<Color> OnSelectedColorChanged { get; set; }

    Color SelectedColor { get; }

    void SelectColor(Color color);
}

/// <inheritdoc cref="IColorSelection"/>
public sealed class ColorSelection : OrvaneObject, IColorSelection
{
    public OrvaneEventSource<Color> OnSelectedColorChanged { get; set; } = new();
    public Color SelectedColor { get; private set; }

    public void SelectColor(Color color)
    {
        SelectedColor = color;
        OnSelectedColorChanged.Invoke(color);
    }
}
