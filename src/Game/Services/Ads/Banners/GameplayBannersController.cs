/*
 * Sets up banners for one scene: Initialize takes the shared manager and initializer from
 * BannerServices, builds the mover, resets the visibility manager and then displays a request. The
 * mover reacts to the manager's show and hide events, and its moves are passed on through
 * OnBannerMove. Until Initialize has run, OnArtFinished has no effect.
 */
using Orvane.Engine;

namespace Orvane.Services;

public interface IVisibilityBannerProvider
{
    bool IsBottomBannerVisible { get; }
}

/// <summary>The banner of an art scene.</summary>
public sealed class GameplayBannersController : OrvaneSceneObject, IVisibilityBannerProvider
{
    [Field] private FakeBannerSpawner? _fakeBannerSpawner;
    private IBannerVisibilityManager? _bannerAutoVisibilityToggler;
    [AutoDispose] private UIBannerMover? _uiBannerMover;
    [AutoDispose] private IBannerDisplay? _bannerDisplay;
    private IBannerManager? _bannerManager;
    private BannerInitializer _bannerInitializer = null!;

    public OrvaneEventSource OnBannerMove { get; set; } = new();

    /// <summary>
    /// False before Initialize and while there is no CurrentBanner, for the pattern fails on null.
    /// </summary>
    public bool IsBottomBannerVisible => _bannerManager is { IsBannerVisible: true, CurrentBanner.Position: BannerPosition.Bottom };

    public void Initialize(UITopRectHolder uiTopRectHolder)
    {
        var services = GetDependency<BannerServices>();
        (_bannerManager, _bannerInitializer) = (services.BannerManager, services.BannerInitializer);
        // Created before the display starts, so that it hears the first OnBannerShow.
        _uiBannerMover = new UIBannerMover(uiTopRectHolder);
        _uiBannerMover.OnBannerMove += CreateHandler(BannerMove);
        if (_fakeBannerSpawner != null) _fakeBannerSpawner.SetBannerMover(_uiBannerMover);

        _bannerAutoVisibilityToggler = GetDependency<IBannerVisibilityManager>();
        _bannerAutoVisibilityToggler.Reset();
        if (services.BannersDisabled) _bannerAutoVisibilityToggler.AddHideReason(HideBannerReason.DebugDisabled);

        var request = CreateRequest();
        _bannerDisplay = new BannerDisplayFactory(_bannerManager).Create(request);
        // The count matters because the provider loads WaterfallPlacements[0].
        // BannerRequest.Empty, which CreateRequest returns after a failure, is left out by the
        // same test.
        if (_bannerInitializer.AreBannersEnabled() && request.WaterfallPlacements.Count > 0) _bannerDisplay.Display(request);
    }

    public void OnArtFinished() => _bannerAutoVisibilityToggler?.AddHideReason(HideBannerReason.ArtFinished);

    private void BannerMove() => OnBannerMove.Invoke();

    private BannerRequest CreateRequest()
    {
        try
        {
            return new BannerRequestProvider(_bannerInitializer).Create();
        }
        catch (ArgumentException twice)
        {
            // A slip in a developer's list of placements costs the banner, not the art.
            OVL.Error(twice);
            return BannerRequest.Empty;
        }
    }
}
