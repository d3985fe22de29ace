using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>Owns a tile of the home tab and the pictures that are downloaded for it.</summary>
public abstract class OfferController : OrvaneController, ISpawnedOffer
{
    [Inject] private readonly IDataDownload dataDownload = null!;
    [AutoDispose] private readonly IDownloadTextureUseCase downloadTexture;
    private readonly List<EngineObject?> owned = [];
    private IOfferView? tile;

    protected OfferController() => downloadTexture = CreateUseCase<IDownloadTextureUseCase>();

    public virtual Task Refresh() => Task.CompletedTask;

    protected void Own(IOfferView view) => tile = view;

    protected T? Own<T>(T? asset) where T : EngineObject
    {
        owned.Add(asset);
        return asset;
    }

    /// <summary>Nobody waits for it, and a failure is not tried again.</summary>
    protected void Download(string? address, Action<Optional<Texture>> show)
    {
        if (address.IsNullOrEmpty()) return;

        Async.Run(async () =>
        {
            var picture = await Async.WaitFor(downloadTexture.DownloadTexture(address!, dataDownload, CancellationToken.None));
            Own(picture.GetValueOrDefault());
            show(picture);
        });
    }

    protected void Fill(ITiltedOfferView view, ApplicationInfoDto app, string actionTerm, string appName, string descriptionTerm, GradientColors colors)
    {
        Download(app.IconUrl, view.SetIconTexture);
        view.Init();
        view.SetActionTerm(actionTerm);
        view.SetAppName(appName);
        view.SetDescriptionTerm(descriptionTerm);
        view.SetColorGradient(colors);
    }

    protected bool CheckType(CrossPromoOffer offer, OfferType supported)
    {
        if (offer.OfferType != supported) OVL.Error("Offer type is not supported");
        return offer.OfferType == supported;
    }

    protected void RunFlowOnTap(IOfferView view, CrossPromoOffer offer) => view.OnActionButtonClicked += CreateHandler(() =>
    {
        using var selector = CreateUseCase<IMultiAppFlowSelector>();
        _ = selector.RunFlow(offer);
    });

    protected override void OnDispose()
    {
        base.OnDispose();
        tile?.Dispose();
        foreach (var asset in owned) EngineObject.Destroy(asset);
    }
}
