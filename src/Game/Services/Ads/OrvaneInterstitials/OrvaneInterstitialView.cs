using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>The popup around a house screen. Disposing it closes it.</summary>
public interface IOrvaneInterstitialView : IDisposable
{
    OrvaneEventSource OnContinueButtonClicked { get; set; }
    Node ContentPosition { get; }

    void Initialize(OrvaneInterstitialContentView content);
    void ChangeDismissFillAmount(float fraction);
    void DisableDismissLoadingObject();
    void EnableDismissButton();
}

/// <inheritdoc cref="IOrvaneInterstitialView"/>
[AutoRegisterPopupView(nameof(PopupType.OrvaneInterstitialPopup))]
public sealed class OrvaneInterstitialView : UIPopupView, IOrvaneInterstitialView
{
    [Field] private Node contentHolder = null!;
    private OrvaneInterstitialContentView contentView = null!;

    public OrvaneEventSource OnContinueButtonClicked { get; set; } = new();
    public Node ContentPosition => contentHolder;

    public void Initialize(OrvaneInterstitialContentView content)
    {
        contentView = content;
        content.ContinueButton.Clicked.AddListener(Continue);
        // However the popup goes, whoever asked for it must not wait for ever.
        GenericComponent.OnFullyClosedPopup += CreateHandler(Continue);
    }

    public void ChangeDismissFillAmount(float fraction) => contentView.ShowWaiting(fraction);

    public void DisableDismissLoadingObject() => contentView.LoadingIndicator.SetActive(false);

    public void EnableDismissButton() => contentView.ContinueButton.IsInteractable = true;

    public override void Dispose()
    {
        base.Dispose();
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    private void Continue() => OnContinueButtonClicked.Invoke();
}

/// <summary>Picture, words and button of a house screen.</summary>
public sealed class OrvaneInterstitialContentView : OrvaneSceneObject
{
    [Field] private Text title = null!;
    [Field] private Text description = null!;
    [Field] private Text dismissText = null!;
    [Field] private Text waitingText = null!;
    [Field] private Text filledText = null!;
    [Field] private Image fill = null!;
    [Field] private Rectangle filledPart = null!;
    [Field] private Image topImage = null!;

    [Field] public Node LoadingIndicator { get; private set; } = null!;
    [Field] public Button ContinueButton { get; private set; } = null!;

    public void Initialize(InterstitialContentConfig content)
    {
        title.Content = Terms.Translate(content.TitleLocalizationKey);
        description.Content = Terms.Translate(content.DescriptionLocalizationKey);
        dismissText.Content = waitingText.Content = filledText.Content = Terms.Translate(content.DismissButtonLocalizationKey);
        if (content.TopImageTexturePath.TryGetValue(out var path)) topImage.Sprite = Assets.Load<Sprite>($"Textures/{path}");
    }

    /// <summary>The words change their colour where the fill has reached them.</summary>
    public void ShowWaiting(float fraction) => filledPart.SizeDelta = filledPart.SizeDelta with { X = fraction * fill.Rectangle.Width };
}
