namespace Orvane.Framework;

/// <summary>The banner of an art scene.</summary>
public sealed class GameplayBannersController : OrvaneSceneObject, IVisibilityBannerProvider
{
    private IBannerVisibilityManager? _bannerAutoVisibilityToggler;

    public OrvaneEventSource OnBannerMove { get; set; } = new();

    public bool IsBottomBannerVisible { get; private set; }

    public void Initialize(UITopRectHolder uiTopRectHolder)
    {
        _bannerAutoVisibilityToggler = Orl.Get<IBannerVisibilityManager>();
        _bannerAutoVisibilityToggler?.Reset();
    }

    public void OnArtFinished() => _bannerAutoVisibilityToggler?.AddHideReason(HideBannerReason.ArtFinished);
}
