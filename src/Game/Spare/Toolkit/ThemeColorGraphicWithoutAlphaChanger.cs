using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Toolkit;

/// <summary>Colours a graphic with a fixed alpha, given from 0 to 255.</summary>
public sealed class ThemeColorGraphicWithoutAlphaChanger : ThemeColorGraphicChanger
{
    [Field] private int alfa = 255;

    public override void SetColor(Color color) => base.SetColor(color.ChangeA(alfa / 255f));
}
