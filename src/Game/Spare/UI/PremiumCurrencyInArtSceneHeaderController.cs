/*
 * Shows the coin amount on waking without animation, and with one after each change that the use
 * case reports.
 */
using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Keeps a coin counter beside a picture up to date.</summary>
public sealed class PremiumCurrencyInArtSceneHeaderController : OrvaneSceneObject
{
    [Field] private UICoinsInHeaderInGameplay ui = null!;
    [AutoDispose] private ICoinAmount coinAmount = null!;

    /// <summary>
    /// The argument is not used: the number is read from coinAmount, the same source as on waking.
    /// </summary>
    public void OnPremiumCurrencyValueChanged(int value) => ui.SetCoinsValue(coinAmount.Amount, animation: true);

    protected override void OnWake()
    {
        base.OnWake();
        coinAmount = CreateUseCase<ICoinAmount>();
        ui.SetCoinsValue(coinAmount.Amount, animation: false);
        coinAmount.OnAmountChanged += CreateHandler<int>(OnPremiumCurrencyValueChanged);
    }
}
