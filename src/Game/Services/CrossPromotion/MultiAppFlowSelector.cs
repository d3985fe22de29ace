namespace Orvane.Services;

/// <summary>What a tap on an offer does: it opens the sister game, or its page in the store.</summary>
public interface IMultiAppFlowSelector : IDisposable
{
    Task RunFlow(CrossPromoOffer offer);
}

/// <inheritdoc cref="IMultiAppFlowSelector"/>
[AutoRegisterUseCase]
public sealed class MultiAppFlowSelector : OrvaneUseCase, IMultiAppFlowSelector
{
    [Inject] private readonly ICrossPromoReporter reporter = null!;

    public Task RunFlow(CrossPromoOffer offer)
    {
        var type = offer.OfferType;
        reporter.ReportOfferUserAction(type.ToString());
        if (Enum.IsDefined(type) && type != OfferType.FeaturedGallerySmallTile) OVL.Info($"OfferType.{type} used. Opening or downloading app.");
        else OVL.Warning($"Default case in RunFlow - open or download used. Consider Adding OfferType.{type} to switch case.");

        using var flow = CreateUseCase<IOpenOrDownloadAppFlowUseCase>();
        flow.Run(offer.ApplicationInfo, offer.RequiredFields.GetValueOrDefault("Action", ""));
        return Task.CompletedTask;
    }
}
