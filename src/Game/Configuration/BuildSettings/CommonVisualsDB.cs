using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Configuration;

/// <summary>What a share looks like when nothing else is said.</summary>
public class CommonVisualsDB : DataAsset
{
    [Field] private string _shareText = "";
    [Field] private Color _shareButtonColor = Color.White;

    public string ShareText => _shareText;
    public Color ShareButtonColor => _shareButtonColor;
}
