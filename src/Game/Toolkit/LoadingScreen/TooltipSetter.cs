using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows another hint each time.</summary>
public sealed class TooltipSetter : OrvaneSceneObject
{
    [Field] private LocalisedLabel localization = null!;

    protected override void OnEnabled() =>
        localization.Term = LocalizationTermsHelper.GetTooltipLocalizaionTerm(DBs.TooltipDB.GetRandomTooltipId());
}
