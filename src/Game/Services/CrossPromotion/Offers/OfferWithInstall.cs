/*
 * Fills the wide invitation to a sister game and ties a flow to its tap. `Show` gives the view to
 * the base controller, then turns the raw offer into a typed one and passes its picture, terms and
 * name on. The view only displays, and raises the action event when its button is clicked.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface IBigTileAppOpenerOfferController : ISpawnedOffer
{
    void Show(IOfferWithInstallView view, CrossPromoOffer offer);
}

/// <summary>Invites to a sister game with one wide picture.</summary>
[AutoRegisterController]
public sealed class BigTileAppOpenerOfferController : OfferController, IBigTileAppOpenerOfferController
{
    public void Show(IOfferWithInstallView view, CrossPromoOffer offer)
    {
        // These two calls precede the checks, so they take effect even for an offer that is then
        // refused.
        Own(view);
        RunFlowOnTap(view, offer);
        using var factory = new OfferFactory();
        // The type is checked first, so the factory is asked only about a matching offer. Its null
        // also ends here, with texts and picture untouched.
        if (!CheckType(offer, OfferType.BigTileAppOpener) || factory.CreateBigTileAppOpenerOffer(offer) is not { } opener) return;

        Download(opener.BigPromoArtUrl, view.SetMainTexture);
        view.SetActionTerm(opener.ActionButtonTerm);
        view.SetAppName(opener.AppName);
        view.SetDescriptionTerm(opener.DescriptionTerm);
    }
}

public interface IOfferWithInstallView : IOfferView
{
    void SetMainTexture(Optional<Texture> picture);
}

public sealed class OfferWithInstallView : OfferView, IOfferWithInstallView
{
    [Field] private RawImage _promoImage = null!;

    public void DownloadButtonClicked() => OnActionButtonClicked.Invoke();

    public void SetMainTexture(Optional<Texture> picture) => ShowPicture(_promoImage, picture);
}
