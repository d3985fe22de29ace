/*
 * Switches the parts of the loading screen on and off and writes its progress. Refresh takes the
 * wanted parts and a percentage and ends in RefreshTexts, which also runs on enabling and on a
 * change of language. Those later runs bring no arguments, so the percentage and the chosen phrase
 * are kept in fields.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The parts of the themed loading screen, of which each showing chooses its own.</summary>
public sealed class VisualRefresher : OrvaneSceneObject
{
    private static readonly string[] LoadingFunnyTextList = ["Common/mixing_paints_caps", "Common/priming_canvas_caps"];

    [Field] private Node tooltipObject = null!;
    [Field] private Node pictures = null!;
    [Field] private Node userData = null!;
    [Field] private Node loadingTextWithProgressBarHolder = null!;
    [Field] private Node loadingTextWithMovingIndicatorHolder = null!;
    [Field] private Node loadingScreenTutorial = null!;
    [Field] private Node fallbackScreenTutorial = null!;
    [Field] private Text loadingTextWithProgressBarText = null!;
    [Field] private Text loadingTextWithMovingIndicatorText = null!;
    [Field] private Image progressBarFill = null!;

    private int _lastLoadingPercentage;
    private string _loadingFunnyText = LoadingFunnyTextList[0];

    /// <summary>
    /// The list is the whole selection: a part that it lacks is switched off, even if an earlier
    /// call switched it on. Both tutorial nodes follow the same entry, one for each kind of screen.
    /// </summary>
    public void Refresh(IReadOnlyList<VisualElement> skin, int percentage)
    {
        _lastLoadingPercentage = percentage;
        tooltipObject.SetActive(skin.Contains(VisualElement.Tooltip));
        pictures.SetActive(skin.Contains(VisualElement.Picture));
        userData.SetActive(skin.Contains(VisualElement.UserData));
        loadingTextWithProgressBarHolder.SetActive(skin.Contains(VisualElement.LoadingTextWithProgressBar));
        loadingTextWithMovingIndicatorHolder.SetActive(skin.Contains(VisualElement.LoadingTextWithMovingIndicator));
        loadingScreenTutorial.SetActive(skin.Contains(VisualElement.Tutorial));
        fallbackScreenTutorial.SetActive(skin.Contains(VisualElement.Tutorial));
        RefreshTexts();
    }

    protected override void OnEnabled()
    {
        // Drawn once per enabling and kept, so that progress updates and language changes do not
        // swap the phrase for another.
        _loadingFunnyText = LoadingFunnyTextList.RandomElement();
        Terms.LanguageChanged += RefreshTexts;
        RefreshTexts();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= RefreshTexts;

    private void RefreshTexts()
    {
        var text = Terms.Translate(_loadingFunnyText);
        loadingTextWithProgressBarText.Content = $"{text} <b>{_lastLoadingPercentage}</b>%";
        loadingTextWithMovingIndicatorText.Content = text;
        progressBarFill.FillAmount = _lastLoadingPercentage / 100f;
    }
}
