/*
 * Gathers the player, the language, the installed apps and the configured offers into one request
 * and posts it through a RetryPolicy. The text of the answer is returned without being checked, so
 * the caller must parse it and deal with faulty content. A null response from the policy becomes
 * an empty result, not an exception.
 */
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>Asks the backend for offers. The result is the text of its answer, or nothing after a failure.</summary>
public interface ICrossPromoOfferDownloader : IDisposable
{
    Task<Optional<string>> DownloadOffers(IReadOnlyList<PlacementType> placements);
    Task<Optional<string>> DownloadOffer(PlacementType placement);
}

/// <inheritdoc cref="ICrossPromoOfferDownloader"/>
[AutoRegisterUseCase]
public sealed class CrossPromoOfferDownloader : OrvaneUseCase, ICrossPromoOfferDownloader
{
    [Inject] private readonly CrossPromoConfig config;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly ILanguageProvider languageProvider = null!;
    [Inject] private readonly IDateProvider dateProvider = null!;
    [Inject] private readonly IApplicationsInstallInfoProvider installInfoProvider = null!;
    [Inject] private readonly IAppStartedTimeProvider startedTimeProvider = null!;

    public Task<Optional<string>> DownloadOffer(PlacementType placement) => DownloadOffers([placement]);

    public async Task<Optional<string>> DownloadOffers(IReadOnlyList<PlacementType> placements)
    {
        // The clock is read once, so the time sent and the seconds since the app started belong to
        // the same moment.
        var (player, now) = (playerAccountProvider.PlayerId, dateProvider.UtcNow);
        // The cast to int drops fractions: 90.9 seconds since the start are sent as 90.
        var request = new RequestCreator(config).CreateDownloadRequest(
            placements, player.Id, config.AppID, config.Platform, player.CredentialToken, languageProvider.GetLanguageCode(),
            RequestCreator.Format(now), installInfoProvider.GetInstalledApplicationsIds(),
            (int)(now - startedTimeProvider.AppStartedTimeUtc).TotalSeconds, config.AvailableOffers, new RequiredFieldsDefinition());

        // The policy has to outlive the await below; it is disposed on either return.
        using var policy = UsingObjectScope(() => new RetryPolicy());
        if (await Async.WaitFor(policy.PostRequest(request)) is not { } response)
        {
            OVL.Fatal("Failed to download Cross promo offers");
            return new();
        }

        OVL.Info($"Offers came: status {response.Status}, {response.Bytes.Length} bytes");
        return new(response.Text);
    }
}
