using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The hints that the loading screen chooses from.</summary>
public class TooltipDB : DataAsset
{
    [Field] private List<string> tooltips = [];

    public string GetRandomTooltipId()
    {
        if (tooltips.Count > 0) return tooltips.RandomElement();

        OVL.Error((object)"No tooltips defined!");
        return "";
    }
}
