using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Keeps the offers of an art scene in their corner.</summary>
public sealed class OffersPositionAdjuster : OrvaneSceneObject
{
    [Field] private Rectangle[] _rectTransformsToAdjust = [];
    [Field] private Group[] _canvasToHideInSettings = [];
    private IGameplayPositionAdjuster _gameplayPositionAdjuster = null!;
    [AutoDispose] private OffersAutoVisibilityToggler? _offersAutoVisibilityToggler;

    public void Initialize(IGameplayPositionAdjuster gameplayPositionAdjuster, ISettings settings)
    {
        _gameplayPositionAdjuster = gameplayPositionAdjuster;
        _offersAutoVisibilityToggler = new OffersAutoVisibilityToggler(_canvasToHideInSettings, settings);
    }

    public void AdjustPosition(Rect area)
    {
        foreach (var offer in _rectTransformsToAdjust) _gameplayPositionAdjuster.AdjustPosition(offer, area);
    }
}

/// <summary>Hides the offers while the settings are open.</summary>
public sealed class OffersAutoVisibilityToggler : OrvaneObject
{
    private readonly Group[] offers;

    public OffersAutoVisibilityToggler(Group[] offers, ISettings settings)
    {
        this.offers = offers;
        settings.OnVisibilityChanged += CreateHandler<bool>(NotifyAboutSettingsVisibilityChange);
    }

    public void NotifyAboutSettingsVisibilityChange(bool areSettingsVisible)
    {
        foreach (var offer in offers) offer.SetAlphaAndClickable(areSettingsVisible ? 0 : 1);
    }
}
