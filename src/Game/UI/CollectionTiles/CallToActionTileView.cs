using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface ICallToActionTileView
{
    OrvaneEventSource OnClicked { get; set; }
    OrvaneEventSource OnCallToActionClicked { get; set; }

    void Initialize(IViewportVisibilityNotificationReceiver visibilityNotificationReceiver);
    void Refresh(IPlayableContentCollection collectionInfo);
    void Clear();
    void SetParent(Node parent);

    /// <summary>If a developer has asked for ids.</summary>
    void ShowDebugSection(IPlayableContentCollection collectionInfo);

    void SetDescriptionTerm(string term);
    void SetupButton(string buttonTerm, Sprite? image, Color color);
    void HideCallToActionsElements();
    void RefreshProgressSection(string progress, bool isFinished);
}

/// <summary>A folder that shows an invitation in place of lock and price.</summary>
public sealed class CallToActionTileView : OrvaneSceneObject, ICallToActionTileView
{
    [Field] private CollectionCover cover = null!;
    [Field] private DebugItemInfo _debugSection = null!;
    [Field] private LocalisedLabel categoryName = null!;
    [Field] private LocalisedLabel buttonTerm = null!;
    [Field] private LocalisedLabel descriptionTerm = null!;
    [Field] private Image buttonBackground = null!;
    [Field] private Image iconImage = null!;
    [Field] private Node iconObject = null!;
    [Field] private Node buttonObject = null!;
    [Field] private Text progressText = null!;
    [Field] private Node finishedIcon = null!;
    [Field] private Rectangle basicSection = null!;
    [Field] private float heightWithDescription = 130;
    [Field] private float heightWithoutDescription = 80;

    private CollectionPreviewAsyncTextureVisuals categoryPreviewAsyncTexture = null!;

    public OrvaneEventSource OnClicked { get; set; } = new();
    public OrvaneEventSource OnCallToActionClicked { get; set; } = new();

    public void OnTileButton() => OnClicked.Invoke();

    public void OnCallToActionButton() => OnCallToActionClicked.Invoke();

    public void Initialize(IViewportVisibilityNotificationReceiver visibilityNotificationReceiver)
    {
        categoryPreviewAsyncTexture = cover.Spawn(visibilityNotificationReceiver);
        _debugSection.Node.SetActive(false);
    }

    public void Refresh(IPlayableContentCollection collectionInfo)
    {
        categoryPreviewAsyncTexture.Refresh(collectionInfo);
        LocalizationHelper.SetCollectionTitleTerm(categoryName, collectionInfo);
    }

    public void Clear() { }

    public void SetParent(Node parent) => Node.SetParent(parent, keepWorldPlacement: false);

    public void ShowDebugSection(IPlayableContentCollection collectionInfo) => _debugSection.ShowIfWanted(collectionInfo);

    public void SetDescriptionTerm(string term)
    {
        descriptionTerm.Node.SetActive(true);
        basicSection.SetHeight(heightWithDescription);
        descriptionTerm.Term = term;
    }

    public void SetupButton(string buttonTerm, Sprite? image, Color color)
    {
        buttonObject.SetActive(true);
        progressText.Node.SetActive(false);
        (this.buttonTerm.Term, buttonBackground.Color, iconImage.Sprite) = (buttonTerm, color, image);
        iconObject.SetActive(image != null);
    }

    public void HideCallToActionsElements()
    {
        buttonObject.SetActive(false);
        progressText.Node.SetActive(true);
        descriptionTerm.Node.SetActive(false);
        basicSection.SetHeight(heightWithoutDescription);
    }

    public void RefreshProgressSection(string progress, bool isFinished)
    {
        progressText.Content = progress;
        finishedIcon.SetActive(isFinished);
    }
}
