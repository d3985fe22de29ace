/*
 * Shows the tab of one page and passes its click to the tabs manager. Initialize has to run before
 * the first click, as it sets the manager and the id, which is also the label. The manager answers
 * by calling ShowSelected on its tabs.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

public sealed class DebugConsoleTabButton : OrvaneSceneObject
{
    [Field] private Text text = null!;
    /// <summary>
    /// Optional: without an image, SetBackgroundColor does nothing.
    /// </summary>
    [Field] private Image? backgroundImage;
    [Field] private Node selectedMark = null!;
    [Field] private Color textColor = Color.White;
    [Field] private Color selectedTextColor = Color.Black;

    private DebugConsoleTabsManager tabsManager = null!;
    private string tabID = "";

    public void Initialize(DebugConsoleTabsManager manager, string id) => (tabsManager, tabID, text.Content) = (manager, id, id);

    public void SetBackgroundColor(Color color)
    {
        if (backgroundImage != null) backgroundImage.Color = color;
    }

    public void ShowSelected(bool isSelected)
    {
        selectedMark.SetActive(isSelected);
        text.Color = isSelected ? selectedTextColor : textColor;
    }

    public void OnButton() => tabsManager.SelectTab(tabID);
}
