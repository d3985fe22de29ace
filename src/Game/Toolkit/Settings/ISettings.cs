namespace Orvane.Toolkit;

/// <summary>One line of the settings.</summary>
public interface ISettingsOption : IDisposable
{
    Task OnSelected();
    ValueWithReason<bool> ShouldOptionBeActive();
    string GetLocalizedTerm();

    /// <summary>Whether the label follows the language; else it is the default text.</summary>
    bool IsLocalizationEnabled();

    string GetDefaultText();
}

public interface ISettingsButtonView
{
    OrvaneEventSource OnClick { get; set; }
    void SetLocalizationKey(string term);
    void SetActive(bool isActive);
    void SetButtonText(string text);
    void DisableLocalizations();
}

/// <summary>The settings panel of the open scene.</summary>
public interface ISettings
{
    bool IsVisible { get; set; }
    OrvaneEventSource<bool> OnVisibilityChanged { get; set; }
    void Initialize(string userId);
    void OnShowSettingsButton();

    /// <summary>Does nothing while they are closed.</summary>
    void OnCloseButton();
}
