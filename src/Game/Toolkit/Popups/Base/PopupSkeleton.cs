using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>What every popup from a template stands in: the dimming, the button behind it, and what stops input at the end.</summary>
public sealed class PopupSkeleton : OrvaneSceneObject
{
    [Field] private PredefinedPopupBackgrounds backgrounds = null!;
    [Field] private Button fullscreenBackButton = null!;
    [Field] private Image backButtonImage = null!;
    [Field] private Node popupWaterfall = null!;
    [Field] private Node inputBlocker = null!;

    public PredefinedPopupBackgrounds Backgrounds => backgrounds;
    public Button FullscreenBackButton => fullscreenBackButton;

    /// <summary>The button takes presses only while its image is on.</summary>
    public Image BackButtonImage => backButtonImage;

    public Node PopupWaterfall => popupWaterfall;
    public Node InputBlocker => inputBlocker;

    public void Initialize(UIPopup popup)
    {
        backButtonImage.Enabled = false;
        fullscreenBackButton.Clicked.RemoveAllListeners();
        fullscreenBackButton.Clicked.AddListener(popup.OnBackButtonClicked);
    }
}
