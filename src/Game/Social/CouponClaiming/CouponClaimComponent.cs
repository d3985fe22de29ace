/*
 * Popup for a collection whose code was typed or came by link. The component opens the view and
 * hands it to the controller; the controller fills the view and returns a task that ends with the
 * view's OnConfirm. ClaimCoupon uses it for a fresh claim and for a collection the player already
 * has, with other texts.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface ICouponClaimComponent : IDisposable
{
    ICouponClaimController CouponClaimController { get; }
}

/// <summary>Shows the collection of a code that was typed or came by link.</summary>
[AutoRegisterComponent]
public sealed class CouponClaimComponent : SocialDialogComponent, ICouponClaimComponent
{
    /// <summary>
    /// The controller gets its view here, so it is ready as soon as the component exists.
    /// </summary>
    public CouponClaimComponent() => CouponClaimController = new CouponClaimController(Open<ICouponClaimView>());

    [AutoDispose] public ICouponClaimController CouponClaimController { get; }
}

public interface ICouponClaimController : IDisposable
{
    /// <summary>Ends when the player confirms.</summary>
    Task Show(IUnlockableContentCollection collection, string titleKey, Optional<string> descriptionKey);
}

public sealed class CouponClaimController(ICouponClaimView view) : OrvaneObject, ICouponClaimController
{
    public Task Show(IUnlockableContentCollection collection, string titleKey, Optional<string> descriptionKey)
    {
        // Filled before the wait begins, so the player has the content in view when confirming.
        view.TryLoadCollectionImage(collection, titleKey, descriptionKey);
        return Async.WaitFor(view.OnConfirm);
    }
}

public interface ICouponClaimView : IDisposable
{
    OrvaneEventSource OnConfirm { get; set; }

    void TryLoadCollectionImage(IUnlockableContentCollection collection, string titleKey, Optional<string> descriptionKey);
}

[AutoRegisterPopupView(nameof(PopupType.CouponClaimPopup))]
public sealed class CouponClaimView : ClaimedCollectionView, ICouponClaimView
{
    [Field] private Node descriptionSection = null!;
    [Field] private LocalisedLabel title = null!;
    [Field] private LocalisedLabel description = null!;

    public void TryLoadCollectionImage(IUnlockableContentCollection collection, string titleKey, Optional<string> descriptionKey)
    {
        title.Term = titleKey;
        // Set either way, so the section also disappears when there is no description, as for a
        // fresh claim.
        descriptionSection.SetActive(descriptionKey.HasValue);
        if (descriptionKey.TryGetValue(out var term)) description.Term = term;
        ShowCollection(collection);
    }
}
