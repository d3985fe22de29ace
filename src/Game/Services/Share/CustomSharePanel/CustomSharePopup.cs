using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

public interface ICustomSharePopup
{
    OrvaneEventSource OnCloseButtonClicked { get; set; }

    /// <summary>With true for the social network, with false for the system's sheet.</summary>
    OrvaneEventSource<bool> OnImageSharedButtonClicked { get; set; }

    void Show(Texture shareImage);
    void ClosePanel();
    void CloseImmediately();
}

/// <summary>Shows the picture that is about to be shared, and two ways to share it.</summary>
[AutoRegisterPopupView(nameof(PopupType.CustomSharePopup))]
public sealed class CustomSharePopup : UIPopupView, ICustomSharePopup
{
    private const float PREVIEW_IMAGE_HEIGHT = 1012;
    private const float ShareOfScreenWidth = 0.55f;
    private const float StepSeconds = 0.3f;

    [Field] private Image tabletShareImage = null!;
    [Field] private Image phoneShareImage = null!;
    [Field] private Button closeButton = null!;
    [Field] private Button shareToFacebookButton = null!;
    [Field] private Button moreOptionsButton = null!;
    [Field] private LayoutElement tabletLayoutElement = null!;
    [Field] private LayoutElement phoneLayoutElement = null!;
    [Field] private Rectangle contentTransform = null!;
    [Field] private Group contentCanvasGroup = null!;
    [Inject] private readonly DeviceTypeConfig deviceType;
    private Tween? movement;

    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();
    public OrvaneEventSource<bool> OnImageSharedButtonClicked { get; set; } = new();

    public static Vector2 PreviewSize(float screenWidth, Vector2 image) =>
        image * Math.Min(screenWidth * ShareOfScreenWidth / image.X, PREVIEW_IMAGE_HEIGHT / image.Y);

    public void Show(Texture shareImage)
    {
        contentCanvasGroup.IsInteractable = false;
        tabletShareImage.Node.SetActive(deviceType.IsTablet);
        phoneShareImage.Node.SetActive(!deviceType.IsTablet);
        var (image, element) = deviceType.IsTablet ? (tabletShareImage, tabletLayoutElement) : (phoneShareImage, phoneLayoutElement);
        var size = PreviewSize(Screen.Width, new Vector2(shareImage.Width, shareImage.Height));
        (element.PreferredWidth, element.PreferredHeight) = (size.X, size.Y);
        image.Sprite = new Sprite(shareImage, pivot: new Vector2(0.5f));

        contentTransform.AnchoredPosition = contentTransform.AnchoredPosition with { Y = Screen.Height };
        contentCanvasGroup.Alpha = 0;
        Node.SetActive(true);
        Move(contentCanvasGroup.TweenAlpha(1, StepSeconds).Ease(Easing.OutSine), SlideTo(0).Ease(Easing.OutSine),
            () => contentCanvasGroup.IsInteractable = true);
    }

    public void ClosePanel()
    {
        contentCanvasGroup.IsInteractable = false;
        Move(SlideTo((Screen.Height + contentTransform.Size.Y) / 2).Ease(Easing.InSine),
            contentCanvasGroup.TweenAlpha(0, StepSeconds).Ease(Easing.OutSine), CloseImmediately);
    }

    public void CloseImmediately()
    {
        if (this != null) UIPopup.ClosePopup();
    }

    protected override void OnWake()
    {
        base.OnWake();
        closeButton.Clicked.AddListener(() => OnCloseButtonClicked.Invoke());
        // Also after a tap beside the popup.
        GenericComponent.OnFullyClosedPopup += CreateHandler(() => OnCloseButtonClicked.Invoke());
        shareToFacebookButton.Clicked.AddListener(() => OnImageSharedButtonClicked.Invoke(true));
        moreOptionsButton.Clicked.AddListener(() => OnImageSharedButtonClicked.Invoke(false));
    }

    private Tween SlideTo(float y) => contentTransform.TweenAnchoredPosition(contentTransform.AnchoredPosition with { Y = y }, StepSeconds);

    private void Move(Tween first, Tween second, Action then)
    {
        movement?.Kill();
        movement = new Sequence().Append(first).Append(second).AppendCallback(then).For(this);
    }
}
