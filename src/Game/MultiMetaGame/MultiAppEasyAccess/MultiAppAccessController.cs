using Orvane.Content;
using Orvane.Engine.Drawing;
using Orvane.Services;

namespace Orvane.MultiMetaGame;

public interface IMultiAppAccessController : IDisposable
{
    OrvaneEventSource<string> OnOtherAppClicked { get; set; }

    /// <summary>Ends when the list is closed, or a game is chosen.</summary>
    Task ShowView();
}

/// <summary>One row of the list of games.</summary>
public readonly record struct AppAccessDataView(
    bool ShouldShowBonus,
    string AppName,
    Task<Optional<Sprite>> AppIcon,
    bool IsRewardsClaimed,
    bool IsDailyClaimed,
    bool IsCurrentApp,
    Action? AppAccessCallback,
    string ButtonTerm);

/// <summary>Lists this game and its sisters, with what waits in each of them today.</summary>
public sealed class MultiAppAccessController : OrvaneObject, IMultiAppAccessController
{
    private const string OPEN_APP_DEFAULT_TERM = "NextGame/open_app_v2";
    private const string DOWNLOAD_APP_DEFAULT_TERM = "NextGame/download_v2";
    private const PlacementType Placement = PlacementType.MultiAppEasyAccess;

    [Inject] private readonly ICrossPromoOfferProvider offerProvider = null!;
    [Inject] private readonly ICrossPromoReporter reporter = null!;
    [Inject] private readonly IDataDownload dataDownload = null!;
    [Inject] private readonly IAppOpener appOpener = null!;
    [Inject] private readonly ApplicationInfoConfig family;
    [Inject] private readonly MultiAppEasyAccessConfig config;
    [AutoDispose] private readonly OfferFactory offerFactory = new();
    [AutoDispose] private readonly IDownloadTextureUseCase downloadTexture;
    [AutoDispose] private readonly IApplicationInfoProvider applicationInfo;
    private readonly IMultiAppAccessView view;
    private readonly AsyncTrigger closeTrigger = new();

    public MultiAppAccessController(IMultiAppAccessView view)
    {
        this.view = view;
        downloadTexture = CreateUseCase<IDownloadTextureUseCase>();
        applicationInfo = CreateUseCase<IApplicationInfoProvider>();
    }

    [LogEvent("MultiAppEasyAccess", "OtherAppClicked", ["appBundleId"])]
    public OrvaneEventSource<string> OnOtherAppClicked { get; set; } = new();

    public Task ShowView()
    {
        view.Init(CreateDataForView());
        view.OnCloseButtonClicked += CreateHandler(Close);
        return Async.WaitFor(closeTrigger);
    }

    private List<AppAccessDataView> CreateDataForView()
    {
        using var access = CreateUseCase<IMultiMetaGameAccess>();
        var showsBonus = access.IsMultiMetaGameAvailable();
        OrderedDictionary<string, AppAccessDataView> rows = [];
        if (applicationInfo.GetCurrentApplicationInfo().TryGetValue(out var own))
            rows[own.BundleId ?? ""] = CreateRow(own, showsBonus) with { IsCurrentApp = true, AppAccessCallback = static () => { } };

        foreach (var app in family.ApplicationInfos)
        {
            if (app.BundleId is not { } id || !config.AppsInEasyAccessTab.Contains(id)) OVL.Info($"App {app.BundleId} is not in MultiAppEasyAccessConfig");
            else if (!rows.ContainsKey(id) && TryCreateSisterRow(app, showsBonus) is { } row) rows[id] = row;
        }

        var offers = offerProvider.GetOffers(Placement).GetValueOrDefault([]);
        if (offers.Count == 0) reporter.ReportNoOffersDisplayed(Placement.ToString());
        foreach (var offer in offers.Where(static offer => offer.OfferType == OfferType.DailyAndClaimBonusMicro))
        {
            var id = offer.ApplicationInfo.BundleId ?? "";
            if (!rows.TryGetValue(id, out var row) || offerFactory.CreateDailyAndClaimBonusMicroOffer(offer) is not { } micro) continue;

            rows[id] = row with
            {
                IsDailyClaimed = !micro.IsDailyToClaim, IsRewardsClaimed = !micro.IsBonusToClaim,
                ButtonTerm = micro.ButtonTerm, AppAccessCallback = () => OnAppAccessClicked(offer),
            };
        }

        return [.. rows.Values];
    }

    private AppAccessDataView CreateRow(ApplicationInfoDto app, bool showsBonus) => new(
        showsBonus, app.ShortName ?? "", downloadTexture.DownloadSprite(app.IconUrl ?? "", dataDownload, Async.CancellationToken),
        IsRewardsClaimed: false, IsDailyClaimed: false, IsCurrentApp: false, AppAccessCallback: null, ButtonTerm: "");

    private AppAccessDataView? TryCreateSisterRow(ApplicationInfoDto app, bool showsBonus)
    {
        try
        {
            var term = appOpener.IsAppInstalled(app) ? OPEN_APP_DEFAULT_TERM : DOWNLOAD_APP_DEFAULT_TERM;
            return CreateRow(app, showsBonus) with { ButtonTerm = term, AppAccessCallback = () => OpenApp(app) };
        }
        catch (Exception error)
        {
            OVL.Error($"Failed to create AppAccessDataView for {app.BundleId}: {error.Message}");
            return null;
        }
    }

    // Closing disposes this object inside the call, and analytics no longer hear a disposed one: so they are told first.
    private void OpenApp(ApplicationInfoDto app)
    {
        OnOtherAppClicked.Invoke(app.BundleId ?? "");
        Close();
        using var flow = CreateUseCase<IOpenOrDownloadAppFlowUseCase>();
        flow.Run(app, "");
    }

    private void OnAppAccessClicked(CrossPromoOffer offer)
    {
        OVL.Info($"App {offer.ApplicationInfo.FullName} clicked");
        OnOtherAppClicked.Invoke(offer.ApplicationInfo.BundleId ?? "");
        Close();
        _ = RunFlow(offer);
    }

    private async Task RunFlow(CrossPromoOffer offer)
    {
        using var selector = CreateUseCase<IMultiAppFlowSelector>();
        await selector.RunFlow(offer);
    }

    private void Close() => closeTrigger.Invoke();
}
