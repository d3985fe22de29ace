using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.UI;

/// <summary>How a tile invites the player to one kind of group.</summary>
public sealed class CallToActionSectionVisuals
{
    [Field] public string Id { get; private set; } = "";
    [Field] public string DescriptionTerm { get; private set; } = "";
    [Field] public string ButtonTerm { get; private set; } = "";
    [Field] public Color Color { get; private set; } = Color.Clear;
    [Field] public Sprite? Image { get; private set; }
}

public sealed class CallToActionVisualDefinitionDB : DataAsset
{
    [Field] public List<CallToActionSectionVisuals> VisualsList { get; private set; } = [];
}
