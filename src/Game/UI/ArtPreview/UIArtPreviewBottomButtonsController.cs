using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The button below the preview: it buys an art that costs coins, or clears one that is begun.</summary>
public sealed class UIArtPreviewBottomButtonsController : UIRefreshedWithArtAndCollectionUnlockState
{
    private const float ClaimDelay = 0.4f;

    [Field] private Rectangle buttonsHolderRect = null!;
    [Field] private Node buyButtonHolder = null!;
    [Field] private Node clearButtonHolder = null!;
    [Field] private Text buyingPriceText = null!;
    [Field] private UIArtPreviewClearArtAnimation clearAnimation = null!;
    [Field] private Button buyButton = null!;
    private UIPopup? question;

    public OrvaneEventSource OnArtReset { get; set; } = new();

    public new void Initialize() => buttonsHolderRect.AnchoredPosition += new Vector2(0, GetDependency<IDeviceHardwareInfo>().GetBottomUnsafeAreaOffset());

    public void OnDisplayed(IPlayableContentItem art, IPlayableContentCollection collection)
    {
        (_playableContentItem, _collectionInfo) = (art, collection);
        Register(invokeRefreshImmediate: true);
    }

    public void OnClosed()
    {
        // A notice may lead away before the player answers. What then lies below the question is not what it is about.
        if (question != null) question.ClosePopup();
        Unregister();
    }

    public override void Refresh()
    {
        var isForSale = _playableContentItem.IsBuyable() || IsLockedByCoin(_playableContentItem);
        SetBuyButtonHolderActive(isForSale);
        SetClearButtonHolderActive(!isForSale && _playableContentItem.NormalizedProgress() > 0);
        if (isForSale) buyingPriceText.Content = $"{GetDependency<IPriceProvider>().GetPrice(_playableContentItem)}";
    }

    public void SetBuyButtonHolderActive(bool isActive) => buyButtonHolder.SetActive(isActive);

    public void SetClearButtonHolderActive(bool isActive) => clearButtonHolder.SetActive(isActive);

    public void OnBuyButton()
    {
        using var buyArt = CreateUseCase<IBuyArt>();
        if (buyArt.Buy(_playableContentItem))
        {
            UnlockAllForAllPremiumArtsBought(_playableContentItem);
            return;
        }

        using var shop = CreateUseCase<IPremiumShopOpenUseCase>();
        shop.OpenPremiumShop(GetDependency<IPriceProvider>().GetPrice(_playableContentItem));
    }

    /// <summary>Who buys the last art of a collection has bought the collection.</summary>
    public void UnlockAllForAllPremiumArtsBought(IPlayableContentItem art)
    {
        if (art.Collection.Items.Any(IsLockedByCoin)) return;

        buyButton.IsInteractable = false;
        Async.RunAfterTime(Claim, ClaimDelay);

        void Claim()
        {
            using var claim = CreateUseCase<IClaimCollection>();
            claim.Claim(art.Collection, ClaimSource.Bought_For_Coins);
            buyButton.IsInteractable = true;
        }
    }

    public void OnClearButton() => GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(
        PopupType.ArtProgressResetPopup, popup => (question = popup)?.Cast<UIArtProgressResetPopup>().Initialize(OnConfirmationPopupYesButton), null);

    public void OnConfirmationPopupYesButton()
    {
        if (_playableContentItem.NormalizedProgress() > 0) Async.Run(() => ResetItemProgress(_playableContentItem));
        else OVL.Error("UIArtPreviewBottomButtonsController. OnConfirmationPopupYesButton. You must start coloring picture to clear it!");
    }

    public async Task ResetItemProgress(IPlayableContentItem art)
    {
        SetClearButtonHolderActive(false);
        await Async.WaitFor(clearAnimation.OldItemOutAnimation());
        try
        {
            using var resetArt = CreateUseCase<IResetArt>();
            resetArt.Reset(art);
            OnArtReset.Invoke();
        }
        finally
        {
            Refresh();
            await Async.WaitFor(clearAnimation.NewItemInAnimation());
        }
    }

    private static bool IsLockedByCoin(IPlayableContentItem art) => art.GetLockType() == ArtLockType.LockedByCoin;
}

/// <summary>Slides a cleared picture out to the left, and the blank one in from the right.</summary>
public sealed class UIArtPreviewClearArtAnimation : OrvaneSceneObject
{
    [Field] private float delayBeforeStart = 0.4f;
    [Field] private Easing outEase = Easing.InCubic;
    [Field] private float outDuration = 0.3f;
    [Field] private float delayBetween = 0.1f;
    [Field] private Easing inEase = Easing.OutCubic;
    [Field] private float inDuration = 0.35f;
    [Field] private Rectangle targetArtRect = null!;

    private Rectangle? artRT;
    private Sequence? slide;

    public void OnDisplayed(Rectangle tile) => artRT = tile;

    public float GetMoveOffset() => Rectangle.Width;

    public Task OldItemOutAnimation() => artRT is null
        ? Task.CompletedTask
        : Play(new Sequence().AppendInterval(delayBeforeStart).Append(MoveTo(-GetMoveOffset(), outDuration).Ease(outEase)).AppendInterval(delayBetween));

    public Task NewItemInAnimation()
    {
        if (artRT is null) return Task.CompletedTask;

        artRT.AnchoredPosition = artRT.AnchoredPosition with { X = targetArtRect.AnchoredPosition.X + GetMoveOffset() };
        return Play(new Sequence().Append(MoveTo(0, inDuration).Ease(inEase)));
    }

    /// <summary>Lets go of the tile: the preview closes. Who waits for a slide goes on at once.</summary>
    public void Stop()
    {
        artRT = null;
        slide?.Kill();
    }

    private Tween MoveTo(float offset, float seconds) =>
        artRT!.TweenAnchoredPosition(artRT!.AnchoredPosition with { X = targetArtRect.AnchoredPosition.X + offset }, seconds);

    private Task Play(Sequence sequence)
    {
        var ended = new TaskCompletionSource();
        slide = sequence;
        sequence.For(this).OnEnd(() => ended.TrySetResult()).OnKill(() => ended.TrySetResult());
        return ended.Task;
    }
}
