namespace Orvane.Gameplays.Coloring;

/// <summary>The colour that the player paints with.</summary>
public sealed class SelectedColorController
{
    private const int DEFAULT_COLOR_ID = 0;

    public int currentColor { get; set; } = DEFAULT_COLOR_ID;
}
