using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows another hint each time.</summary>
public sealed class TooltipSetter : OrvaneSceneObject
{
    private const string DarkTheme = "dark", Calm = "breath";

    [Inject] private readonly IThemesManager _themesManager = null!;
    [Field] private LocalisedLabel localization = null!;

    protected override void OnEnabled()
    {
        var hint = DBs.TooltipDB.GetRandomTooltipId();
        // Who has the dark theme need not be told to try it.
        if (hint == DarkTheme && _themesManager.IsDarkMode) hint = Calm;
        localization.Term = LocalizationTermsHelper.GetTooltipLocalizaionTerm(hint);
    }
}
