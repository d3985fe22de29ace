/*
 * Shows the coupon for a collection, if there is one, and keeps just enough room for it in the
 * head. Display looks the coupon up and then shows or hides a link section, which is made for the
 * first coupon and reused from then on. The section answers through events: its height goes into
 * the layout and on to OnHeightChanged, while requests to share or explain the coupon start their
 * own async flows.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;

namespace Orvane.UI;

/// <summary>The place in the head of an opened collection for the coupon that the player holds for it; as high as that needs.</summary>
public sealed class CollectionCouponHolder : OrvaneSceneObject, IParentingController
{
    [Field] private LayoutElement room = null!;
    [Inject] private readonly ICheckActiveCoupons? activeCoupons;

    [AutoDispose] private ICollectionLinkSectionComponent? linkSection;
    private CouponDTO? coupon;

    public OrvaneEventSource OnHeightChanged { get; set; } = new();

    [LogEvent("Coupon", "Share", ["coupon"])]
    public OrvaneEventSource<string> OnShareCouponClicked { get; set; } = new();

    public void Display(IPlayableContentCollection collection)
    {
        // Without an ICheckActiveCoupons the result is null, which counts as no coupon.
        coupon = activeCoupons?.FindActiveCoupon(CouponType.Collection, collection.Id).GetValueOrDefault();
        room.Node.SetActive(coupon is not null);
        if (coupon is null) linkSection?.Controller.Hide();
        else (linkSection ??= CreateLinkSection()).Controller.Show(collection.Id, coupon);
    }

    public Node GetParent() => room.Node;

    public Node? SpawnActionChild(Func<Node, Node> spawnAction) => null;

    private ICollectionLinkSectionComponent CreateLinkSection()
    {
        var section = UsingObjectScope(CreateComponent<ICollectionLinkSectionComponent>);
        section.Initialize(this);
        section.Controller.Dock(this);
        section.Controller.OnHeightChanged += CreateHandler<float>(SetSectionSpace);
        section.Controller.OnShareRequested += CreateAsyncHandler(Share);
        section.Controller.OnInfoRequested += CreateAsyncHandler(ShowInfo);
        return section;
    }

    private void SetSectionSpace(float height)
    {
        // Set before the event, because the listener measures the header anew and has to find this
        // height in it.
        room.PreferredHeight = height;
        OnHeightChanged.Invoke();
    }

    private async Task Share()
    {
        // The local keeps the coupon that was shared, even if Display changes the field during the
        // wait.
        if (coupon is not { } shared) return;

        var controller = linkSection!.Controller;
        controller.SetShareLoading(true);
        try
        {
            using var share = CreateUseCase<IShareCollectionCouponUseCase>();
            await Async.WaitFor(share.Share(shared));
            OnShareCouponClicked.Invoke(shared.Coupon);
        }
        finally
        {
            // The wait may outlast room; the section is then left alone.
            if (room != null) controller.SetShareLoading(false);
        }
    }

    private async Task ShowInfo()
    {
        using var info = CreateComponent<ICollectionsCouponsInfoComponent>();
        await Async.WaitFor(info.Controller.ShowPopup());
    }
}
