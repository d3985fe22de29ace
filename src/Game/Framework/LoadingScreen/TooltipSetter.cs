using Orvane.Framework.Localization.Common;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Framework.LoadingScreen;

/// <summary>Shows another hint each time.</summary>
public sealed class TooltipSetter : OrvaneSceneObject
{
    [Field] private LocalisedLabel localization = null!;

    protected override void OnEnabled()
    {
        var tooltips = Assets.Load<TooltipDB>("DBs/TooltipDB")!;
        localization.Term = LocalizationTermsHelper.GetTooltipLocalizaionTerm(tooltips.GetRandomTooltipId());
    }
}
