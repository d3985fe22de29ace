namespace Orvane.UI;

/// <summary>What a button of a context menu does.</summary>
public interface IContextMenuButton
{
    void OnButtonAction();
    bool IsButtonActive();

    /// <summary>Names and values for the text of the button.</summary>
    List<KeyValuePair<string, string>> GetLocalizationParams();
}
