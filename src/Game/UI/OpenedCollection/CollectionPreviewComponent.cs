using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;

namespace Orvane.UI;

public interface ICollectionPreviewComponent : IOpenable, IDisposable
{
    /// <summary>The one that is open, or was the last time.</summary>
    IPlayableContentCollection? OpenedCollection { get; }

    Node Spawn(Node parent, IArtPreviewComponent artPreview);

    /// <summary>Says what to show when the screen opens.</summary>
    void Display(IPlayableContentCollection collection, Optional<CouponDTO> coupon);

    /// <summary>Goes to where the player was in the open collection.</summary>
    void RestoreScrollPosition();

    void OpenArt(IPlayableContentItem art);
    Rectangle GetOpenedCollectionViewport();
    IUIOpenedCollectionScrollRectInput GetScrollRect();
    IScreen GetScrollView();
}

/// <summary>The one sheet on which every tab shows an opened collection, with the coupon that the player holds for it.</summary>
[AutoRegisterComponent]
public sealed class CollectionPreviewComponent : OrvaneComponent, ICollectionPreviewComponent
{
    [AutoDispose] private ICollectionPreviewController _controller = null!;
    [AutoDispose] private ICollectionLinkSectionComponent _linkSection = null!;
    private CouponDTO? _coupon;

    [LogEvent("Coupon", "Share", ["coupon"])]
    public OrvaneEventSource<string> OnShareCouponClicked { get; set; } = new();

    public IPlayableContentCollection? OpenedCollection => _controller.OpenedCollection;

    public Node Spawn(Node parent, IArtPreviewComponent artPreview)
    {
        _controller = GetDependency<IControllersProvider>().Create<ICollectionPreviewController>();
        var view = GetDependency<IViewProvider>().Get<ICollectionPreviewView>(parent, TabPrefabDefinition.Load().uiOpenedCollectionViewPrefab)!;
        _controller.Initialize(view, artPreview);

        // Before the view is put away: nothing would wake in it then.
        _linkSection = CreateComponent<ICollectionLinkSectionComponent>();
        _linkSection.Initialize(_controller);
        _linkSection.Controller.OnShareRequested += CreateAsyncHandler(Share);
        _linkSection.Controller.OnInfoRequested += CreateAsyncHandler(ShowInfo);
        view.Initialize(artPreview);
        return view.GetTransform();
    }

    public void Display(IPlayableContentCollection collection, Optional<CouponDTO> coupon)
    {
        _coupon = coupon.GetValueOrDefault();
        _controller.Display(collection, _linkSection);
        if (_coupon is null) _linkSection.Controller.Hide();
        else _linkSection.Controller.Show(collection.Id, _coupon);
    }

    public bool IsOpened() => _controller.IsOpened();

    public void RestoreScrollPosition() => _controller.RestoreScrollPosition();

    public void OpenArt(IPlayableContentItem art) => _controller.OpenArt(art);

    public Rectangle GetOpenedCollectionViewport() => _controller.GetOpenedCollectionViewport();

    public IUIOpenedCollectionScrollRectInput GetScrollRect() => _controller.GetScrollRect();

    public IScreen GetScrollView() => _controller;

    private async Task Share()
    {
        if (_coupon is not { } shared) return;

        var ended = Async.CancellationToken;
        _linkSection.Controller.SetShareLoading(true);
        try
        {
            using var share = CreateUseCase<IShareCollectionCouponUseCase>();
            await Async.WaitFor(share.Share(shared));
            OnShareCouponClicked.Invoke(shared.Coupon);
            if (_coupon == shared && !GetDependency<ICheckActiveCoupons>().GetAllActiveCoupons(shared.CouponType).Contains(shared)) _linkSection.Controller.Hide();
        }
        finally
        {
            if (!ended.IsCancellationRequested) _linkSection.Controller.SetShareLoading(false);
        }
    }

    private async Task ShowInfo()
    {
        using var info = CreateComponent<ICollectionsCouponsInfoComponent>();
        await Async.WaitFor(info.Controller.ShowPopup());
    }
}
