using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The signs in the corners of a tile: done, locked, how far, how much.</summary>
public sealed class UIArtTagIcons : OrvaneSceneObject
{
    [Field] private Node tagsHolder = null!;
    [Field] private Node buyingPriceHolder = null!;
    [Field] private Text buyingPrice = null!;
    [Field] private Image firstIconImage = null!;
    [Field] private Image secondIconImage = null!;
    [Field] private TagSprite lockSprite = new();
    [Field] private TagSprite videoSprite = new();
    [Field] private TagSprite cooldownSprite = new();
    [Field] private TagSprite facebookSprite = new();
    [Field] private TagSprite finishedSprite = new();
    [Field] private Node jigsawProgressHolder = null!;
    [Field] private Text jigsawProgressText = null!;
    [Field] private Color fbStandarIconColor = Color.White;
    [Inject] private readonly IThemesManager _themesManager = null!;

    private (TagSprite? First, TagSprite? Second) shown;
    private Color iconsColor = Color.White;

    /// <summary>A drawing in its own colours, or a shape in that of the theme.</summary>
    public sealed class TagSprite
    {
        [Field] public Sprite? sprite;
        [Field] public bool useCustomColor;
        [Field] public Color customColor = Color.White;
    }

    public bool IsShowingCoins => buyingPriceHolder.IsActiveSelf;

    public void RefreshOnArtUnlockStateChanged(IPlayableContentItem? art, IPlayableContentCollection? collection)
    {
        buyingPriceHolder.SetActive(false);
        jigsawProgressHolder.SetActive(false);
        if (art is null || collection is null) return;

        if (!collection.IsUnlocked())
        {
            SetIcons(null);
            return;
        }

        var lockType = art.GetLockType();
        RefreshIcons(art, lockType);
        if (lockType != ArtLockType.LockedByCoin && !art.IsBuyable()) return;

        buyingPriceHolder.SetActive(true);
        buyingPrice.Content = $"{GetDependency<IPriceProvider>().GetPrice(art)}";
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnIconsColorChanged, ColorPlacement.ContentDescription);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnIconsColorChanged);

    private void RefreshIcons(IPlayableContentItem art, ArtLockType lockType)
    {
        switch (lockType)
        {
            case ArtLockType.Unlocked: RefreshIconsForPotentiallyStartedArt(art); break;
            case ArtLockType.Cooldown when CanSkipCooldown(): SetIcons(videoSprite, cooldownSprite); break;
            case ArtLockType.Cooldown: SetIcons(cooldownSprite); break;
            case ArtLockType.FreemiumLocked: SetIcons(lockSprite); break;
            case ArtLockType.FacebookLocked: SetIcons(facebookSprite); break;
            case ArtLockType.LockedByAd: SetIcons(videoSprite); break;
            case ArtLockType.DailyToClaim or ArtLockType.LockedByClaim or ArtLockType.LockedByCoin: SetIcons(null); break;
            default: OVL.Error("Invalid lock type!"); break;
        }
    }

    private void RefreshIconsForPotentiallyStartedArt(IPlayableContentItem art)
    {
        var showsPercentage = Configuration.Sku.RunningGame.Type switch
        {
            // A colouring shows by itself how far it is.
            GameplayType.Dummy or GameplayType.Coloring => false,
            GameplayType.Jigsaw or GameplayType.BlockJigsaw or GameplayType.DiamondPainting or GameplayType.CrossStitch => true,
            var other => throw new NotSupportedException($"{other} is not supported!"),
        };
        SetIcons(art.IsFinished() ? finishedSprite : null);
        if (!showsPercentage || art.IsFinished() || !art.IsStarted()) return;

        tagsHolder.SetActive(true);
        jigsawProgressHolder.SetActive(true);
        jigsawProgressText.Content = $"{Math.Max(1, art.CompletionPercentage())}%";
    }

    private bool CanSkipCooldown()
    {
        using var cooldown = CreateUseCase<IArtClaimCooldown>();
        return cooldown.IsAvailable;
    }

    private void SetIcons(TagSprite? first, TagSprite? second = null)
    {
        shown = (first, second);
        tagsHolder.SetActive(first is not null);
        OnIconsColorChanged(iconsColor);
    }

    private void OnIconsColorChanged(Color color)
    {
        iconsColor = color;
        Show(firstIconImage, shown.First);
        Show(secondIconImage, shown.Second);
    }

    private void Show(Image image, TagSprite? icon)
    {
        image.Node.SetActive(icon is not null);
        if (icon is null) return;

        image.Sprite = icon.sprite;
        image.Color = icon.sprite?.Name == "facebook_icon" ? fbStandarIconColor : icon.useCustomColor ? icon.customColor : iconsColor;
    }
}
