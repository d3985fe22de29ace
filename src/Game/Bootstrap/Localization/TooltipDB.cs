using Orvane.Engine;

namespace Orvane.Framework.Localization.Common;

/// <summary>The hints of the loading screen, by the names of their terms.</summary>
public sealed class TooltipDB : DataAsset
{
    [Field] private List<string> tooltips = [];

    public string GetRandomTooltipId()
    {
        if (tooltips.Count > 0) return tooltips.RandomElement();

        OVL.Error("No tooltips defined!");
        return "";
    }
}
