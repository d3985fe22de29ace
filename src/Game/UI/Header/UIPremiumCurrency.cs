using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The coins in the header. While some are flying in, it shows what it showed before.</summary>
public sealed class UIPremiumCurrency : OrvaneSceneObject, IResourceAnimationSink
{
    [Field] private Text text = null!;
    [Field] private FlyingStarsAnimator buyArtStartAnimator = null!;
    [Field] private Rectangle coin = null!;
    [Field] private Button premiumShopButton = null!;

    private int currentlyDisplayedAmount;
    [AutoDispose] private ResourceAnimationSink animationSink = null!;
    private UIButtonPressChangeMultipleImagesAnim? buttonPressChangeMultipleImagesAnim;
    [AutoDispose] private ICoinAmount coinAmount = null!;

    public new Vector2 Position => new(coin.Position.X, coin.Position.Y);

    public void Refresh(int newAmount)
    {
        if (animationSink.IsAnimating) newAmount = animationSink.CurrentValue;
        var gain = newAmount - currentlyDisplayedAmount;
        currentlyDisplayedAmount = newAmount;
        text.Content = $"{newAmount}";
        if (!premiumShopButton.IsInteractable) buttonPressChangeMultipleImagesAnim?.SetPremiumCurrencyValue(newAmount);
        if (gain == 1) BumpCoin();
        else if (gain > 1) BumpText();
    }

    /// <summary>Beside a picture the coins only show; the shop is closed.</summary>
    public void SetArtSceneEnter(bool isArtScene)
    {
        if (!isArtScene) return;

        buttonPressChangeMultipleImagesAnim = Get<UIButtonPressChangeMultipleImagesAnim>();
        if (buttonPressChangeMultipleImagesAnim is null) premiumShopButton.Node.Parent!.SetActive(false);
        buttonPressChangeMultipleImagesAnim?.OnPress();
        buttonPressChangeMultipleImagesAnim?.SetBlankImage();
        premiumShopButton.IsInteractable = false;
    }

    public void StartAnimation(float duration) => animationSink.StartAnimation(duration);

    public void UpdateAnimationProgress(float progress) => animationSink.UpdateAnimationProgress(progress, coinAmount.Amount);

    public void BumpCoin() => Async.Run(() => UIBump.Instance!.Bump(coin, new(0.8f), new(1.5f), Async.CancellationToken));

    public void BumpText() => Async.Run(() => UIBump.Instance!.Bump(text.Rectangle, Vector3.One, new(1.3f), Async.CancellationToken));

    protected override void OnWake()
    {
        base.OnWake();
        coinAmount = CreateUseCase<ICoinAmount>();
        animationSink = new ResourceAnimationSink(() => coinAmount.Amount);
        animationSink.OnChanged += CreateHandler(() => Refresh(coinAmount.Amount));
        Refresh(currentlyDisplayedAmount = coinAmount.Amount);
        coinAmount.OnAmountChanged += CreateHandler<int>(Refresh);
        buyArtStartAnimator.Initialize();
    }
}

public sealed class UIPremiumShopButton : OrvaneSceneObject
{
    public void OnPremiumShopButtonClick() => Async.Run(OpenShop);

    private async Task OpenShop()
    {
        using var shop = CreateUseCase<IPremiumShopOpenUseCase>();
        await Async.WaitFor(shop.OpenPremiumShop());
    }
}
