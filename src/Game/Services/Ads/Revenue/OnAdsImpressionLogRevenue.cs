/*
 * Passes the ecpm of each impression, unchanged, from its source to the impression listener,
 * together with whether ads are personalized. Connect makes the subscription, so nothing flows
 * before it is called. One class listens to the ads manager and the other to the banner service,
 * and they differ in which listener methods they call.
 */
namespace Orvane.Services;

/// <summary>Hands the revenue of each ad that was seen to its logger.</summary>
public interface IAdsImpressionLogRevenueConnect : IDisposable
{
    void Connect();
}

/// <inheritdoc cref="IAdsImpressionLogRevenueConnect"/>
[AutoRegisterUseCase]
public sealed class OnAdsImpressionLogRevenue : OrvaneUseCase, IAdsImpressionLogRevenueConnect
{
    [Inject] private readonly IAdsManager _impressionProvider = null!;
    [Inject] private readonly IImpressionListener _impressionListener = null!;
    [Inject] private readonly IAdsPersonalizationService _adsPersonalizationService = null!;

    /// <summary>
    /// Personalization is read inside the handler, so a change after Connect counts from the next
    /// impression on.
    /// </summary>
    public void Connect() => _impressionProvider.OnImpression += CreateHandler<float>(ecpm =>
    {
        _impressionListener.OnImpressionForRevenueStep(ecpm);
        _impressionListener.OnImpression(ecpm, _adsPersonalizationService.AreAdsPersonalized);
    });
}

/// <summary>Hands the revenue of each banner that was seen to its logger.</summary>
public interface IBannerImpressionLogRevenueConnect : IDisposable
{
    void Connect();
}

/// <inheritdoc cref="IBannerImpressionLogRevenueConnect"/>
[AutoRegisterUseCase]
public sealed class OnBannersImpressionLogRevenue : OrvaneUseCase, IBannerImpressionLogRevenueConnect
{
    [Inject] private readonly IBannerService _impressionProvider = null!;
    [Inject] private readonly IImpressionListener _impressionListener = null!;
    [Inject] private readonly IAdsPersonalizationService _adsPersonalizationService = null!;

    /// <summary>
    /// Unlike the handler for the ads manager, this one does not call OnImpressionForRevenueStep;
    /// merging the two would let banners count towards that step.
    /// </summary>
    public void Connect() => _impressionProvider.OnImpression +=
        CreateHandler<float>(ecpm => _impressionListener.OnImpression(ecpm, _adsPersonalizationService.AreAdsPersonalized));
}
