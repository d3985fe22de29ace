using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.UI;

namespace Orvane.Services;

public interface ICurrentDailyOfferController : ISpawnedOffer
{
    void Show(IOfferWithArtView view);
}

/// <summary>The first tile of the home tab: today's picture of this game.</summary>
[AutoRegisterController]
public sealed class CurrentDailyOfferController : OfferController, ICurrentDailyOfferController
{
    // The text of this one does not speak of claiming: that is what the daily gift says, and here nothing is given.
    private const string CLAIM_BUTTON_TERM = "Common/claim_caps";
    private const string OPEN_BUTTON_TERM = "Common/open";
    private const string NEW_DAILY_TITLE2 = "CrossPromoOffers/new_daily_title2";
    private const string FINISHED_TERM = "DoublingRewardPopup/text";

    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IDaily daily = null!;
    [Inject] private readonly HomeTabConfig config;
    [Inject] private readonly ITabsManager tabsManager = null!;
    [Inject] private readonly IPreviewProvidersFactory previewProviders = null!;
    private IOfferWithArtView? view;
    private IPlayableContentItem? lastShowedItem;
    private float lastShowedProgress;
    private (IArtPreviewProvider Provider, IResourceHandler Handler)? preview;

    /// <summary>Whether it was still to claim.</summary>
    private bool wasClaimedOnLastOpen;

    private IPlayableContentItem? Today => userState.PlayableContent.Daily.AllItems.TodayDaily();
    private bool IsToClaim => Today?.GetLockType() == ArtLockType.DailyToClaim;
    private string ActionTerm => wasClaimedOnLastOpen ? CLAIM_BUTTON_TERM : OPEN_BUTTON_TERM;

    public void Show(IOfferWithArtView tile)
    {
        Own(tile);
        using var applications = CreateUseCase<IApplicationInfoProvider>();
        if (!applications.GetCurrentApplicationInfo().TryGetValue(out var app)) return;

        (view, wasClaimedOnLastOpen) = (tile, IsToClaim);
        view.UseColoredButton(true);
        Fill(view, app, ActionTerm, app.ShortName ?? "", NEW_DAILY_TITLE2, config.GradientColors);
        view.OnActionButtonClicked += CreateHandler(PerformActionOnClick);
        // Midnight may pass while the tile is looked at, and a click opens the picture of the new day.
        GetDependency<IContentUnlockStateManager>().OnUnlockStateRefreshComplete += CreateHandler(() => Async.Run(Refresh));
        Async.Run(Refresh);
    }

    public override async Task Refresh()
    {
        if (view is null || Today is not { } today) return;

        // In the menu it changes when the picture is begun anew.
        var progress = today.NormalizedProgress();
        if (today == lastShowedItem && IsToClaim == wasClaimedOnLastOpen && progress == lastShowedProgress) return;

        (lastShowedItem, wasClaimedOnLastOpen, lastShowedProgress) = (today, IsToClaim, progress);
        view.SetActionTerm(ActionTerm);
        view.SetDescriptionTerm(today.IsFinished() ? FINISHED_TERM : NEW_DAILY_TITLE2);
        view.UseColoredButton(!today.IsFinished());
        view.SetMainTexture(await DownloadCorrectPreview(today));
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        ReleasePreview();
    }

    private void PerformActionOnClick()
    {
        if (IsToClaim) daily.Claim(Today!);
        var intent = new Intent();
        if (Today is { } today) intent.AddElement(Intent.OpenArt, today.Id);
        intent.AddElement(Intent.TabType, nameof(TabType.Daily));
        tabsManager.OpenTab(TabType.Daily, intent, TransitionReason.ChangedTab);
    }

    private async Task<ArtPreviewSetup?> DownloadCorrectPreview(IPlayableContentItem item)
    {
        ReleasePreview();
        var provider = previewProviders.GetPreviewProvider(item);
        // At a third of the screen's width, the thin lines of the normal preview fall apart.
        var (promise, handler) = provider.GetPreview(TextureSize.Mini, TaskPriority.Normal);
        preview = (provider, handler);
        return await Async.WaitFor(promise) is { Success: true } result && !handler.WasReleased ? result.loadedObject : null;
    }

    private void ReleasePreview()
    {
        if (preview?.Handler is { WasReleased: false } handler) handler.Release();
        preview?.Provider.Dispose();
        preview = null;
    }
}
