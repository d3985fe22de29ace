using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The sign of a settings line, by its label: a term, or a text that is the same in all languages.</summary>
public sealed class SettingsIcon
{
    [Field] public string label = "";
    [Field] public Sprite icon = null!;
}

/// <inheritdoc cref="ISettingsButtonView"/>
public sealed class SettingsButtonView : OrvaneSceneObject, ISettingsButtonView
{
    [Field] private LocalisedLabel? _localize;
    [Field] private Text _button = null!;
    [Field] private Image icon = null!;
    [Field] private List<SettingsIcon> icons = [];

    public OrvaneEventSource OnClick { get; set; } = new();

    public void OnClickEvent() => OnClick.Invoke();

    public void SetLocalizationKey(string term)
    {
        if (_localize == null) return;

        _localize.Term = term;
        _localize.Enabled = true;
        ShowIcon(term);
    }

    public void DisableLocalizations()
    {
        DestroyNow(_localize);
        _localize = null;
    }

    public void SetActive(bool isActive) => Node.SetActive(isActive);

    public void SetButtonText(string text)
    {
        Node.Name = text + "_settings_button";
        _button.Content = text;
        ShowIcon(text);
    }

    private void ShowIcon(string label)
    {
        if (icons.Find(known => known.label == label) is { } sign) icon.Sprite = sign.icon;
    }
}
