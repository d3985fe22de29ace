/*
 * Keeps the reward of finished arts until it is claimed, then pays it in parts.
 * SetArtIdToGrantReward notes the art in the preferences; TryShowRewardPopup first settles what an
 * earlier claim left unpaid, then adds up the reward of all waiting arts and opens the popup. A
 * claim turns the waiting arts into unpaid amounts, and AddRewardForGroup works these off with
 * animations. PayTheRest pays whatever is left without them, at the next showing or on disposal.
 */
using System.Numerics;
using Orvane.ArtScene;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>The reward of a finished art. It waits for its claim, also through a restart and while further arts are finished.</summary>
public interface IArtFinishedRewardUseCase : IDisposable
{
    /// <summary>Over at once when no reward waits.</summary>
    Task TryShowRewardPopup(IStackedBackButton backButton);

    void SetArtIdToGrantReward(IPlayableContentItem artID);
}

/// <inheritdoc cref="IArtFinishedRewardUseCase"/>
/// <remarks>
/// Experience, coins and lotuses are paid one after the other. What is claimed and not paid yet stands in the
/// preferences, which are stored in one piece with the player's record: however the program ends, each part is paid once.
/// </remarks>
[AutoRegisterUseCase]
public class ArtFinishedRewardUseCase : OrvaneUseCase, IArtFinishedRewardUseCase
{
    private const string EMPTY_ITEM_ID = "none";
    /// <summary>
    /// Marks that no sum has been promised yet. It is negative because 0 can be a real promise.
    /// </summary>
    private const int NotDrawn = -1;
    private const string CoinsSource = "MarowenRewardArtFinished";
    /// <summary>
    /// The bonus comes on top of the regular coins: 10 regular coins bring 20 more, 30 in all.
    /// </summary>
    private const int BonusCoinsFactor = 2;
    private const float SecondsBetweenParts = 0.6f;

    [Inject] private readonly DoublingExperienceVariantConfig _config;
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;
    [AutoDispose] private readonly IAddExperienceUseCase _addExperienceUseCase;
    [AutoDispose] private readonly IAddCoins _addCoins;
    [AutoDispose] private readonly IEventPointsAdd _eventPointsAdd;
    private readonly PrefsValue<string> _itemIdToGrantReward = new("ArtFinishedRewardUseCase_itemIdToGrantReward", EMPTY_ITEM_ID);

    /// <summary>Who opens the next art at once can finish it before the menu has shown the reward of the last one.</summary>
    private readonly PrefsList<string> earlierItemIds = new("ArtFinishedRewardUseCase_earlierItemIds");

    /// <summary>What the popup has shown, and shows again if the reward was not claimed then.</summary>
    private readonly PrefsValue<int> promisedCoins = new("ArtFinishedRewardUseCase_promisedCoins", NotDrawn);

    private readonly PrefsValue<int> unpaidCoins = new("ArtFinishedRewardUseCase_unpaidCoins", 0);
    private readonly PrefsValue<int> unpaidLotuses = new("ArtFinishedRewardUseCase_unpaidLotuses", 0);
    /// <summary>
    /// Null until a popup is about to open. OnDispose takes this as the sign that there is a button
    /// to bring back.
    /// </summary>
    private IStackedBackButton? _backButton;

    public ArtFinishedRewardUseCase()
    {
        _addExperienceUseCase = CreateUseCase<IAddExperienceUseCase>();
        _addCoins = CreateUseCase<IAddCoins>();
        _eventPointsAdd = CreateUseCase<IEventPointsAdd>();
    }

    [LogEvent("OnArtFinishedReward", "PremiumRewardClicked", ["coins", "exp", "lotuses"])]
    public OrvaneEventSource<int, int, int> OnRewardClaimClicked { get; set; } = new();

    /// <summary>For a reward screen that offers the smaller amounts without a video. Today's has one button for all.</summary>
    [LogEvent("OnArtFinishedReward", "BasicRewardVideoClicked", ["coins", "exp", "lotuses"])]
    public OrvaneEventSource<int, int, int> OnBasicRewardVideoClicked { get; set; } = new();

    /// <inheritdoc cref="OnBasicRewardVideoClicked"/>
    [LogEvent("OnArtFinishedReward", "WithRewardedVideoRewardClicked", ["coins", "exp", "lotuses"])]
    public OrvaneEventSource<int, int, int> OnRewardWithRewardedVideoClicked { get; set; } = new();

    public void SetArtIdToGrantReward(IPlayableContentItem artID)
    {
        var waiting = _itemIdToGrantReward.Value;
        if (waiting == artID.Id || earlierItemIds.Value.Contains(artID.Id)) return;

        // The newest art takes the single slot and the one before it moves to the list. If A waits
        // and B is finished, the list holds A, the slot holds B, and the next popup rewards both.
        if (waiting != EMPTY_ITEM_ID)
        {
            earlierItemIds.Value.Add(waiting);
            earlierItemIds.Save();
        }

        _itemIdToGrantReward.Value = artID.Id;
        // A sum already shown grows by one more draw, say from 12 to 17. Without a promise nothing
        // is added, since CalculateReward will draw for every waiting art; adding 5 to the marker
        // would leave a false promise of 4.
        if (promisedCoins.Value != NotDrawn) promisedCoins.Value += _config.CoinsRewardValue;
    }

    public async Task TryShowRewardPopup(IStackedBackButton backButton)
    {
        // Comes before the check for a waiting art, so that an old debt is paid even when there is
        // no new reward to show.
        PayTheRest();
        var artId = _itemIdToGrantReward.Value;
        if (artId == EMPTY_ITEM_ID) return;

        _backButton = backButton;
        var hasJourney = IsJourneyAvailable();
        var (regular, bonus) = CalculateReward([.. earlierItemIds.Value, artId], hasJourney);
        // If the wait for the claim is cancelled, the end of this method is not reached, and
        // OnDispose shows the button again.
        backButton.HideButton();
        using var component = CreateComponent<IArtFinishedRewardComponent>();
        var result = await Async.WaitFor(component.Controller.ShowPopup(
            hasJourney ? GetLevelSources() : new MultiMetaGameSources(), setHeaderBarColor: hasJourney,
            regular.Exp, bonus.Exp, regular.Coins, bonus.Coins, regular.Lotuses, bonus.Lotuses));

        await Async.WaitFor(AwardRewardToUser(regular, bonus, result));
        await Async.WaitFor(GetDependency<IAnimationEffectsCanvas>().WaitUntilLanded());
        backButton.ShowButton();
    }

    protected override void OnDispose()
    {
        if (_backButton is not null)
        {
            // A disposal between two parts of the payment would leave coins or lotuses owed; they
            // are paid here. After a complete payment both amounts are 0 and nothing happens.
            PayTheRest();
            _backButton.ShowButton();
        }

        base.OnDispose();
    }

    private bool IsJourneyAvailable()
    {
        using var availability = CreateUseCase<IMultiMetaPelmoraAvailabilityProvider>();
        return availability.IsMultiMetaGameAvailable();
    }

    private MultiMetaGameSources GetLevelSources() =>
        GetDependency<ILevelsInfoProvider>().GetSources(GetDependency<IMultiMetaGameRankingsProvide>().GetRankings().CurrentLevel);

    private (Amounts Regular, Amounts Bonus) CalculateReward(List<string> artIds, bool hasJourney)
    {
        using var expData = CreateUseCase<IExpDataProviderUseCase>();
        using var lotusesPerArt = hasJourney ? CreateUseCase<IMultiMetaLotusesPerArtProvider>() : null;
        // Without a journey there is no provider, and each art counts with the default value, thus
        // with 0 lotuses.
        var lotuses = artIds.ConvertAll(artId => lotusesPerArt?.GetRewardForArt(artId) ?? default);
        // Each read of the config draws a new number, so the draws are summed once, one for each
        // art, and kept. Draws of 5, 8 and 6 promise 19 coins, and a popup opened again shows the
        // same 19.
        if (promisedCoins.Value == NotDrawn) promisedCoins.Value = artIds.Sum(_ => _config.CoinsRewardValue);
        var coins = promisedCoins.Value;
        // All experience stands in the bonus part, so the regular section gets 0.
        return (new Amounts(0, coins, lotuses.Sum(art => art.FreeCount)),
            new Amounts(artIds.Sum(expData.GetBaseExpForArt), coins * BonusCoinsFactor, lotuses.Sum(art => art.ForRewardedVideoCount)));
    }

    /// <summary>
    /// Records the debt and drops the waiting arts and the promise before any payment starts, so
    /// that the same arts cannot be claimed twice. The event must also come before the payment,
    /// because it reports the unpaid amounts, which the payment sets to 0.
    /// </summary>
    private Task AwardRewardToUser(Amounts regular, Amounts bonus, DoublingRewardResult result)
    {
        unpaidCoins.Value = regular.Coins + bonus.Coins;
        unpaidLotuses.Value = regular.Lotuses + bonus.Lotuses;
        _itemIdToGrantReward.Value = EMPTY_ITEM_ID;
        earlierItemIds.Clear();
        promisedCoins.Value = NotDrawn;
        OnRewardClaimClicked.Invoke(unpaidCoins.Value, regular.Exp + bonus.Exp, unpaidLotuses.Value);
        return Async.Run(() => AddRewardForGroup(regular, bonus, result));
    }

    private async Task AddRewardForGroup(Amounts regular, Amounts bonus, DoublingRewardResult result)
    {
        // Experience has no unpaid amount of its own: it is added before the first delay.
        // Positions 0 to 2 are experience, coins and lotuses of the regular section, 3 to 5 those
        // of the bonus.
        if (regular.Exp > 0) _addExperienceUseCase.AddExp(regular.Exp, result.RewardPositions[0], useDelay: false);
        if (bonus.Exp > 0) _addExperienceUseCase.AddExp(bonus.Exp, result.RewardPositions[3], useDelay: false);
        _playerDataManager.SaveLocalData();
        await Async.Delay(SecondsBetweenParts);

        // The debt is cleared and the coins are added before the save, so the two changes are
        // stored together.
        unpaidCoins.Value = 0;
        if (regular.Coins > 0) _addCoins.AddWithAnimation(regular.Coins, CoinsSource, new Vector3(result.RewardPositions[1], 0), useDelay: false);
        if (bonus.Coins > 0) _addCoins.AddWithAnimation(bonus.Coins, CoinsSource, new Vector3(result.RewardPositions[4], 0), useDelay: false);
        _playerDataManager.SaveLocalData();
        if (unpaidLotuses.Value == 0) return;

        await Async.Delay(SecondsBetweenParts);
        if (regular.Lotuses > 0) _eventPointsAdd.RunOnlyAnimation(regular.Lotuses, result.RewardPositions[2], useDelay: false);
        if (bonus.Lotuses > 0) _eventPointsAdd.RunOnlyAnimation(bonus.Lotuses, result.RewardPositions[5], useDelay: false);
        // The two calls above only play the animation; the points come from here. With 2 regular
        // and 4 bonus lotuses, AddPoints gets 6 once. The coins are already at 0 and are skipped.
        PayTheRest();
    }

    private void PayTheRest()
    {
        if (unpaidCoins.Value is > 0 and var coins)
        {
            unpaidCoins.Value = 0;
            _addCoins.Add(coins, CoinsSource);
            _playerDataManager.SaveLocalData();
        }

        if (unpaidLotuses.Value is > 0 and var lotuses)
        {
            unpaidLotuses.Value = 0;
            _eventPointsAdd.AddPoints(lotuses);
        }
    }

    private readonly record struct Amounts(int Exp, int Coins, int Lotuses);
}
