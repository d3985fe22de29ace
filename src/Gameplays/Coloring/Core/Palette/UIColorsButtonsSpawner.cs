namespace Orvane.Gameplays.Coloring;

/// <summary>Fills the bar with a button for each colour that the picture uses.</summary>
public sealed class UIColorsButtonsSpawner : OrvaneSceneObject
{
    [Field] private UIColorButton template = null!;
    [Field] private Node waterfall = null!;
    [Field] private ScrollView scrollRect = null!;

    public List<UIColorButton> colorButtons { get; private set; } = [];

    public void SpawnButtonsFor(ArtColorsPalette palette, Action<int, bool, bool> onClick)
    {
        foreach (var old in colorButtons) DestroyNow(old.Node);
        colorButtons = [];
        foreach (var color in palette.GetColors())
        {
            if (!color.IsAvailableInArt) continue;

            var button = template.Node.Copy(waterfall).Get<UIColorButton>()!;
            button.Initialize(color.Color, color.Id, color.VisualId, onClick);
            colorButtons.Add(button);
        }

        Async.RunAfterFrame(() => scrollRect.HorizontalPosition = 0);
    }
}
