using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

public interface ICategoryCouponSendingComponent : ISocialActionComponent
{
    void Create(IParentingController parentingController, string categoryId);
}

/// <summary>The tile with a collection to give.</summary>
[AutoRegisterComponent]
public sealed class CategoryCouponSendingComponent : SocialActionComponent, ICategoryCouponSendingComponent
{
    public void Create(IParentingController parentingController, string categoryId) => Controller =
        new CategoryCouponSendingController(Spawn<ICategoryCouponSendingView>("Social/SocialCategoryCouponSending", parentingController), categoryId);
}

public sealed class CategoryCouponSendingController : SocialActionController
{
    public CategoryCouponSendingController(ICategoryCouponSendingView view, string categoryId) : base(view.OnAcceptButton, view.OnDismissButton) =>
        view.Setup(categoryId);
}

public interface ICategoryCouponSendingView : IAcceptOrDismissView
{
    void Setup(string categoryId);
}

public sealed class CategoryCouponSendingView : AcceptOrDismissView, ICategoryCouponSendingView
{
    [Field] private UIShowItemImage categoryImage = null!;
    [Field] private TileCaption description = null!;
    [Field] private Rectangle picture = null!;
    [AutoDispose] private ICollectionImageLoaderUseCase? imageLoader;

    public void Setup(string categoryId)
    {
        Setup();
        // The feed gives the tile its width when it is laid out.
        Async.RunAfterFrame(FitPicture);
        imageLoader = CreateUseCase<ICollectionImageLoaderUseCase>();
        Async.Run(() => imageLoader.LoadCollectionImage(categoryId, categoryImage));

        description.Show("SocialTab/SHARE_COLLECTION_INFO", () => Terms.Translate(LocalizationTermsHelper.GetCollectionTitleTerm(categoryId)), "<COLLECTION_NAME>");
    }

    private void FitPicture()
    {
        var growth = picture.Width * SocialHelper.PreviewHeightToWidthRatio - picture.Height;
        picture.SetHeight(picture.Height + growth);
        Height += growth;
    }
}
