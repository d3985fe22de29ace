using Orvane.Bootstrap.BuildSettings;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework.Localization.Common;

namespace Orvane.Framework.LoadingScreen;

/// <summary>Shows another hint each time.</summary>
public sealed class TooltipSetter : OrvaneSceneObject
{
    [Field] private LocalisedLabel localization = null!;

    protected override void OnEnabled() =>
        localization.Term = LocalizationTermsHelper.GetTooltipLocalizaionTerm(DBs.TooltipDB.GetRandomTooltipId());
}
