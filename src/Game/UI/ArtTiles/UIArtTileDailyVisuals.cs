using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>The day of a daily picture, and its button while it waits to be claimed.</summary>
public sealed class UIArtTileDailyVisuals : OrvaneSceneObject
{
    /// <summary>The claim bar stands below a large picture, whose tile is that much higher.</summary>
    public const float ClaimBarHeight = 144;

    /// <summary>What the claim bar needs beside its two texts.</summary>
    private const float ClaimBarMargins = 155;

    private const float SecondsBetweenLooks = 1;
    private const float Rim = 12;

    [Field] private Rectangle sheet = null!;
    [Field] private Node normalStuffHolder = null!;
    [Field] private Node dayTagHolder = null!;
    [Field] private Node claimBarHolder = null!;
    [Field] private Node claimBarDailiesDescriptionHolder = null!;
    [Field] private Node claimBarHomeDescriptionHolder = null!;
    [Field] private LocalisedLabel dayTagDateLoc = null!;
    [Field] private LocalisedLabel claimBarDateLoc = null!;
    [Field] private ActiveInactiveImages claimButtonImage = null!;
    [Field] private Image claimIconImage = null!;
    [Field] private Sprite claimIconVideoSprite = null!;
    [Field] private Sprite claimIconGiftSprite = null!;
    [Field] private Text claimDescriptionText = null!;
    [Field] private Text claimButtonText = null!;
    [Inject] private readonly IRewardedVideoDisplay _adsManager = null!;
    [Inject] private readonly IDaily _daily = null!;

    private IPlayableContentItem? _playableContentItem;
    private ArtViewType _artViewType;
    private bool hasRoomForWords;
    private bool _showClaimBar;
    private double nextLookAtClaimButton;

    public bool IsShowingClaimBar => claimBarHolder.IsActiveSelf;

    /// <param name="artViewType">Chooses the words beside the button.</param>
    /// <param name="isBig">A small tile has room for the button only, and keeps its day in the corner.</param>
    public void Initialize(ArtViewType artViewType, bool isBig) => (_artViewType, hasRoomForWords) = (artViewType, isBig);

    public void RefreshOnArtUnlockStateChanged(IPlayableContentItem art)
    {
        var isDaily = art.Collection.IsDaily();
        (_playableContentItem, _showClaimBar, nextLookAtClaimButton) = (art, isDaily && art.GetLockType() == ArtLockType.DailyToClaim, 0);
        normalStuffHolder.SetActive(true);
        dayTagHolder.SetActive(isDaily && !(_showClaimBar && hasRoomForWords));
        claimBarHolder.SetActive(_showClaimBar);
        var hasBar = hasRoomForWords && _artViewType == ArtViewType.DailyMix;
        claimBarDailiesDescriptionHolder.SetActive(hasBar);
        sheet.Inset(new(Rim, Rim, Rim, _showClaimBar && hasBar ? Rim + ClaimBarHeight : Rim));
        claimBarHomeDescriptionHolder.SetActive(hasRoomForWords && _artViewType == ArtViewType.Home);
        RefreshWords();
    }

    public void ResetVisuals() => normalStuffHolder.SetActive(false);

    public void ClearState()
    {
        (_playableContentItem, _showClaimBar) = (null, false);
        claimDescriptionText.Node.SetActive(false);
    }

    protected override void OnEnabled()
    {
        Terms.LanguageChanged += RefreshWords;
        RefreshWords();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= RefreshWords;

    /// <summary>A tile has its slot's size only after it has got its picture, and another one when the window is pulled at.</summary>
    protected override void OnSizeChanged() => RefreshWords();

    protected override void OnUpdate()
    {
        if (!_showClaimBar || GameTime.Now < nextLookAtClaimButton) return;

        nextLookAtClaimButton = GameTime.Now + SecondsBetweenLooks;
        var isFree = _daily.ShouldBeDailyClaimFree();
        claimIconImage.Sprite = isFree ? claimIconGiftSprite : claimIconVideoSprite;
        claimButtonImage.Refresh(isFree || _adsManager.IsRewardedVideoReady());
    }

    private void RefreshWords()
    {
        if (!Node.IsActive || _playableContentItem is not { } art || !art.Collection.IsDaily()) return;

        LocalizationHelper.SetDayTerm(dayTagDateLoc, art.ReleaseDate(), isShort: true);
        LocalizationHelper.SetDayTerm(claimBarDateLoc, art.ReleaseDate(), isShort: false);
        if (_showClaimBar) RefreshClaimDescText();
    }

    private void RefreshClaimDescText()
    {
        // Only an active label has its words.
        claimDescriptionText.Node.SetActive(true);
        claimDescriptionText.Node.SetActive(claimDescriptionText.PreferredWidth <= Rectangle.Width - ClaimBarMargins - claimButtonText.PreferredWidth);
    }
}
