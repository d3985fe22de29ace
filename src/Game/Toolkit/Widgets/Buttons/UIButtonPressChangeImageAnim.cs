using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows another sprite while a button is held.</summary>
public sealed class UIButtonPressChangeImageAnim : OrvaneSceneObject, IButtonStateListener
{
    [Field] private Button targetButton = null!;
    [Field] private Image target = null!;
    [Field] private Sprite? holdingSprite;

    private Sprite? startSprite;

    public void OnPress()
    {
        if (!targetButton.IsInteractable) return;

        StopChangingImage();
        target.Sprite = holdingSprite;
    }

    public void OnRelease()
    {
        if (!targetButton.IsInteractable) return;

        StopChangingImage();
        Async.RunAfterFrame(SetDefaultImage, 2);
    }

    public void SetDefaultImage() => target.Sprite = startSprite;

    public void StopChangingImage() => Async.CancelAll();

    protected override void OnWake()
    {
        base.OnWake();
        startSprite = target.Sprite;
    }

    protected override void OnDisabled() => SetDefaultImage();
}

/// <summary>Shows other sprites, and a second label with the same amount, while the coins are held.</summary>
public sealed class UIButtonPressChangeMultipleImagesAnim : OrvaneSceneObject, IButtonStateListener
{
    [Field] private Button targetButton = null!;
    [Field] private List<Image> targets = [];
    [Field] private List<Sprite?> holdingSprites = [];
    [Field] private Text premiumCurrencyValueMain = null!;
    [Field] private Text premiumCurrencyValueCopy = null!;
    [Field] private Sprite? blankShopButtonSprite;
    [Field] private Image premiumCurrencyImage = null!;

    private List<Sprite?> startSprite = [];
    private bool mainCurrencyState;
    private bool copyCurrencyState;

    public void OnPress()
    {
        if (!targetButton.IsInteractable) return;

        StopChangingImage();
        premiumCurrencyValueCopy.Content = premiumCurrencyValueMain.Content;
        SetSprites(holdingSprites);
        ActivateCorrectAmountLabel(activateCopy: true);
    }

    public void OnRelease()
    {
        if (!targetButton.IsInteractable) return;

        StopChangingImage();
        Async.RunAfterFrame(ShowReleased, 2);
    }

    public void SetDefaultImage()
    {
        SetSprites(startSprite);
        premiumCurrencyValueMain.Node.SetActive(mainCurrencyState);
        premiumCurrencyValueCopy.Node.SetActive(copyCurrencyState);
    }

    public void SetBlankImage() => premiumCurrencyImage.Sprite = blankShopButtonSprite;

    public void SetSprites(IReadOnlyList<Sprite?> sprites)
    {
        foreach (var (image, sprite) in targets.Zip(sprites)) image.Sprite = sprite;
    }

    public void ActivateCorrectAmountLabel(bool activateCopy)
    {
        premiumCurrencyValueCopy.Node.SetActive(activateCopy);
        premiumCurrencyValueMain.Node.SetActive(!activateCopy);
    }

    public void SetPremiumCurrencyValue(int amount) => premiumCurrencyValueCopy.Content = $"{amount}";

    public void StopChangingImage() => Async.CancelAll();

    protected override void OnWake()
    {
        base.OnWake();
        startSprite = [.. targets.Select(image => image.Sprite)];
        (mainCurrencyState, copyCurrencyState) = (premiumCurrencyValueMain.Node.IsActiveSelf, premiumCurrencyValueCopy.Node.IsActiveSelf);
    }

    protected override void OnDisabled() => SetDefaultImage();

    private void ShowReleased()
    {
        SetSprites(startSprite);
        ActivateCorrectAmountLabel(activateCopy: false);
    }
}
