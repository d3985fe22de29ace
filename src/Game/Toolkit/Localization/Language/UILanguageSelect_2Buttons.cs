/*
 * Steps through the languages with two optional buttons, and logs the outcome when the widget
 * closes in another language than it opened in. A click changes the language, then shows or hides
 * the optional text and switches the widget's own node off and on.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>Chooses the language in the settings, forward and backward.</summary>
public class UILanguageSelect_2Buttons : OrvaneSceneObject
{
    /// <summary>The translation that says: this language needs no such text.</summary>
    private const string OPTIONAL_MISSING_TEXT = "do_not_modify_me";

    [Inject] private readonly ILanguageProvider _languageProvider = null!;
    [Inject] private readonly IChangeLanguage _changeLanguage = null!;
    [Field] private Button? nextButton;
    [Field] private Button? previousButton;
    [Field] private LocalisedLabel? optionalText;
    private string languageOnEntry = "";
    /// <summary>
    /// That switching also runs OnDisabled and OnEnabled. Without this flag each click would count
    /// as leaving and entering: the step would be logged and a new starting language taken.
    /// </summary>
    private bool isRefreshing;

    protected override void OnWake()
    {
        base.OnWake();
        if (nextButton != null) nextButton.Clicked.AddListener(() => ChangeLanguage(_changeLanguage.NextLanguage));
        if (previousButton != null) previousButton.Clicked.AddListener(() => ChangeLanguage(_changeLanguage.PreviousLanguage));
    }

    protected override void OnEnabled()
    {
        if (isRefreshing) return;

        languageOnEntry = _languageProvider.GetLanguageCode();
        RefreshOptionalText();
    }

    protected override void OnDisabled()
    {
        if (isRefreshing) return;

        var language = _languageProvider.GetLanguageCode();
        // Going from one language to another and back logs nothing, since only entry and exit are
        // compared.
        if (language != languageOnEntry) Other.LocalizationsImpactExperiment.ChangedLanguage.LogEvent(languageOnEntry, language);
    }

    private void ChangeLanguage(Action change)
    {
        change();
        RefreshOptionalText();
    }

    private void RefreshOptionalText()
    {
        if (optionalText == null) return;

        // Translates into the current language, so ChangeLanguage must make the change before it
        // calls this method.
        optionalText.Node.SetActive(Terms.Translate(optionalText.Term, applyParameters: false) != OPTIONAL_MISSING_TEXT);
        // Everything in the widget takes its place again.
        isRefreshing = true;
        Node.SetActive(false);
        Node.SetActive(true);
        isRefreshing = false;
    }
}
