using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface ICollectionLinkSectionView
{
    OrvaneEventSource OnShareRequested { get; set; }
    OrvaneEventSource<float> OnHeightChanged { get; set; }
    OrvaneEventSource<bool> OnCollapseStateChanged { get; set; }
    OrvaneEventSource OnInfoRequested { get; set; }

    void ChangeParent(Node parent);

    /// <summary>0 while it is hidden.</summary>
    float GetHeight();

    void Hide();
    void Show(string? couponCode, string collectionId, bool isCollapsed);
    void SetTimerText(string text);
    void SetShareLoading(bool isLoading);
}

/// <summary>A coupon, open or folded to one line.</summary>
public sealed class CollectionLinkSectionView : OrvaneSceneObject, ICollectionLinkSectionView
{
    private const float Padding = 30;

    [Field] private Text titleText = null!;
    [Field] private Text timerText = null!;
    [Field] private Text collapsedTimerText = null!;
    [Field] private Text collapsedCouponText = null!;
    [Field] private Rectangle collapsedSection = null!;
    [Field] private Rectangle expandedSection = null!;
    [Field] private UIShowItemImage collectionImage = null!;
    [Field] private Node shareLabel = null!;
    [Field] private Node shareLoading = null!;
    private readonly ResourceHandlersCleaner cleaner = new();

    public OrvaneEventSource OnShareRequested { get; set; } = new();
    public OrvaneEventSource<float> OnHeightChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnCollapseStateChanged { get; set; } = new();
    public OrvaneEventSource OnInfoRequested { get; set; } = new();

    public void ChangeParent(Node parent)
    {
        Node.SetParent(parent, keepWorldPlacement: false);
        Node.SetActive(true);
        Node.MoveToLast();
        Node.LocalScale = Vector3.One;
        (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot) = (Vector2.Zero, Vector2.UnitX, new Vector2(0.5f, 0));
        (Rectangle.OffsetMin, Rectangle.OffsetMax) = (new Vector2(-50, -15), new Vector2(50, 425));
    }

    public float GetHeight()
    {
        if (!Node.IsActiveSelf) return 0;

        var section = expandedSection.Node.IsActiveSelf ? expandedSection : collapsedSection;
        return Math.Abs(section.OffsetMin.Y) + Math.Abs(section.OffsetMax.Y) + Padding;
    }

    public void Hide() => Node.SetActive(false);

    public void Show(string? couponCode, string collectionId, bool isCollapsed)
    {
        titleText.Content = collapsedCouponText.Content = couponCode ?? "";
        Node.SetActive(true);
        // A cover that is still on its way belongs to the collection before.
        Async.CancelAll();
        Async.Run(() => ShowCover(collectionId));
        SetCollapsed(isCollapsed);
    }

    public void SetTimerText(string text)
    {
        timerText.Content = text;
        collapsedTimerText.Content = $"({text})";
    }

    public void SetShareLoading(bool isLoading)
    {
        shareLoading.SetActive(isLoading);
        shareLabel.SetActive(!isLoading);
    }

    public void Collapse() => SetCollapsed(true);

    public void UnCollapse() => SetCollapsed(false);

    public void OnShareClicked() => OnShareRequested.Invoke();

    public void OnInfoClicked() => OnInfoRequested.Invoke();

    protected override void OnDispose()
    {
        base.OnDispose();
        cleaner.CleanUpHandlers();
    }

    private void SetCollapsed(bool isCollapsed)
    {
        expandedSection.Node.SetActive(!isCollapsed);
        collapsedSection.Node.SetActive(isCollapsed);
        OnHeightChanged.Invoke(GetHeight());
        OnCollapseStateChanged.Invoke(isCollapsed);
    }

    private async Task ShowCover(string collectionId)
    {
        if (await Async.WaitFor(GetDependency<IResourcesHandlerFactory>().GetCover(collectionId, cleaner)) is { } cover) collectionImage.ShowImage(cover);
    }
}
