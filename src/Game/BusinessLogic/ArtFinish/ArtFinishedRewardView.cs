/*
 * Fills the popup of the reward with two sections, regular and bonus, and reports the claim of
 * both through the button of the bonus section. The caller runs Initialize for colours and
 * amounts, then EnableBonusButton, which starts the wait for the press. The claim carries a
 * function that looks up the positions of the amounts, not the positions themselves. OnGone tells
 * of the end of the popup, claimed or not.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.MultiMetaGame;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface IArtFinishedRewardView
{
    OrvaneEventSource<DoublingRewardResult> OnClaimClicked { get; set; }

    /// <summary>The popup is no longer there, for whatever reason.</summary>
    OrvaneEventSource OnGone { get; set; }

    /// <param name="headerBarColor">False leaves the three colours unused.</param>
    void Initialize(
        bool headerBarColor, Color leftBackgroundGradient, Color rightBackgroundGradient, Color rightLotusGradient,
        int exp, int bonusExp, int coins, int bonusCoins, int lotusFlowers, int bonusLotusFlowers);

    /// <summary>Offers the one button that claims both sections.</summary>
    void EnableBonusButton();

    void ClosePopup();
}

/// <summary>Shows what a finished art brings, and waits for the claim.</summary>
[AutoRegisterPopupView(nameof(PopupType.MarowenDoublingRewardFinishedArtPopup))]
public sealed class ArtFinishedRewardView : UIPopupView, IArtFinishedRewardView
{
    [Field] private RewardSection _regularRewadSection = null!;
    [Field] private RewardSection _bonusRewadSection = null!;
    [Field] private LocalisedLabel _separateText = null!;

    public OrvaneEventSource<DoublingRewardResult> OnClaimClicked { get; set; } = new();
    public OrvaneEventSource OnGone { get; set; } = new();

    /// <summary>
    /// Searched for at each use, also among inactive nodes; the popup must contain such a header,
    /// as null is not handled.
    /// </summary>
    private IMultiMetaGameHeaderView HeaderView => Node.GetInChildren<IMultiMetaGameHeaderView>(includeInactive: true)!;

    public void Initialize(
        bool headerBarColor, Color leftBackgroundGradient, Color rightBackgroundGradient, Color rightLotusGradient,
        int exp, int bonusExp, int coins, int bonusCoins, int lotusFlowers, int bonusLotusFlowers)
    {
        if (headerBarColor) HeaderView.SetMultiMetaGameHeaderContent(leftBackgroundGradient, rightBackgroundGradient, rightLotusGradient);
        else SetDefaultHeaderColor();

        _regularRewadSection.Fill(exp, coins, lotusFlowers);
        _bonusRewadSection.Fill(bonusExp, bonusCoins, bonusLotusFlowers);
    }

    public void EnableBonusButton()
    {
        _separateText.Term = "DoublingRewardPopup/separator_and";
        _bonusRewadSection.EnableButton(useClaimAllButton: true);
        // Runs beside the caller, which can therefore attach to OnClaimClicked after this method
        // has returned.
        Async.Run(WaitForClaim);
    }

    public void ClosePopup() => UIPopup.ClosePopup();

    protected override void OnDispose()
    {
        // The controller cancels its wait for the claim on this event; without it, a popup closed
        // unclaimed would leave that wait open.
        OnGone.Invoke();
        base.OnDispose();
    }

    private void SetDefaultHeaderColor() => HeaderView.SetMultiMetaGameHeaderContent("#845AA0", "#5F4079", "#C3A4D6");

    private async Task WaitForClaim()
    {
        var (regular, bonus) = (_regularRewadSection, _bonusRewadSection);
        await Async.WaitFor(bonus.OnClaimClick());
        // Switched off before the claim is announced, so the button cannot be pressed while the
        // reward is being paid.
        bonus.InteractableButton(false);
        // The order is a contract with AddRewardForGroup, which picks the places by index: 1 is
        // the regular coins, 4 the bonus coins.
        OnClaimClicked.Invoke(new DoublingRewardResult(() =>
            [regular.ExpPosition, regular.CoinPosition, regular.LotusPosition, bonus.ExpPosition, bonus.CoinPosition, bonus.LotusPosition]));
    }
}
