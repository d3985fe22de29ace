using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using LayoutElement = Orvane.UI.LayoutSystem.LayoutElement;

namespace Orvane.UI;

/// <summary>A head that is as high as its description needs.</summary>
public class UIAdjustableHeightHeader : OrvaneSceneObject
{
    private const float HeightWithoutText = 10;

    [Field] private Text descText = null!;

    public LayoutElement LayoutElement { get; private set; } = null!;

    /// <param name="layoutElement">Gets the height.</param>
    /// <param name="shareButtons">Are moved below the description, if they are shown.</param>
    /// <param name="shareButtonPadding">Between the two.</param>
    /// <param name="spaceForDynamicComponent">For whatever else is docked in the head.</param>
    public void AdjustHeight(LayoutElement layoutElement, Rectangle? shareButtons, float shareButtonPadding, float spaceForDynamicComponent)
    {
        LayoutElement = layoutElement;
        Node.SetActive(true);
        var height = descText.Content.Length < 2 ? HeightWithoutText : descText.PreferredHeight;
        if (shareButtons != null && shareButtons.Node.IsActiveSelf)
        {
            shareButtons.LocalPosition -= new Vector3(0, height + shareButtonPadding, 0);
            height += shareButtons.Height + shareButtonPadding;
        }

        layoutElement.Size = layoutElement.Size with { Y = height + ListPadding.Side + spaceForDynamicComponent };
    }
}

/// <summary>Name, description, progress and menu of an opened collection.</summary>
public sealed class UIOpenedCollectionHeader : UIAdjustableHeightHeader
{
    private const string NoDescription = "Common/empty_term";

    [Field] private Color progressTextSecondaryColor = Color.White;
    [Field] private LocalisedLabel titleTextLoc = null!;
    [Field] private LocalisedLabel descTextLoc = null!;
    [Field] private Text progressText = null!;
    [Field] private Rectangle progressFill = null!;
    [Field] private Rectangle dynamicObjectSpace = null!;
    [Field] private UICollectionContextMenuBuilder categoryContextMenuBuilder = null!;

    private IPlayableContentCollection _playableContentCollection = null!;

    public void Display(IPlayableContentCollection collection, float spaceForDynamicComponent)
    {
        _playableContentCollection = collection;
        Node.SetActive(true);
        RefreshProgress();
        LocalizationHelper.SetCollectionTitleTerm(titleTextLoc, collection);
        var description = LocalizationTermsHelper.GetCollectionDescriptionTerm(collection.Id);
        descTextLoc.Term = collection.IsDaily() || !Terms.Has(description) ? NoDescription : description;
        collection.OnChanged.Join(CreateHandler(RefreshProgress));
        ChangeDynamicSectionSize(spaceForDynamicComponent);
        categoryContextMenuBuilder.Initialize(collection);
    }

    public void Hide()
    {
        Node.SetActive(false);
        ReleaseAllHandlers();
    }

    public void ChangeDynamicSectionSize(float newSize)
    {
        dynamicObjectSpace.SetHeight(newSize);
        AdjustHeight(LayoutElement, shareButtons: null, shareButtonPadding: 0, newSize);
    }

    public Node GetDynamicObjectSpace() => dynamicObjectSpace.Node;

    // Another language may need another number of lines.
    protected override void OnStart() => descTextLoc.Localised.AddListener(() => ChangeDynamicSectionSize(dynamicObjectSpace.Height));

    private void RefreshProgress()
    {
        var (finished, all) = (_playableContentCollection.Items.ThatAreFinished().Count(), _playableContentCollection.Items.Count());
        progressText.Content = $"{finished}<color=#{progressTextSecondaryColor.ToHex()[..6]}>/{all}</color>";
        progressFill.Node.SetActive(finished > 0);
        progressFill.AnchorMax = new((float)finished / Math.Max(1, all), 1);
    }
}
