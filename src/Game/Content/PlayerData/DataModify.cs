using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <inheritdoc cref="IDataModify"/>
[AutoRegister]
public class DataModify : OrvaneObject, IDataModify
{
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;
    [Inject] private readonly IPrivateContentAccess _privateContentAccess = null!;
    [AutoDispose] private readonly IUnlockOrderSelector _unlockOrderSelector;

    public DataModify() => _unlockOrderSelector = CreateUseCase<IUnlockOrderSelector>();

    private IPlayerDataFacade Record => _playerDataManager.PlayerData;

    public void Buy(IPlayableContentItem item) => ProgressOf(item).WasBought = true;

    public void Claim(IPlayableContentItem item) => ProgressOf(item).WasClaimed = true;

    public void SetNextArtUnlockTime(IPlayableContentItem item, DateTime utcTime) => ProgressOf(item.Collection).NextArtUnlockTime = utcTime;

    public void Give(IPlayableContentItem item) => ProgressOf(item).WasGiven = true;

    public void Give(IPlayableContentCollection collection)
    {
        SelectUnlockInfo(collection);
        ProgressOf(collection).WasGiven = true;
    }

    public void SetProgress(IPlayableContentItem item, float progress) => ProgressOf(item).NormalizedProgress = progress;

    public void UnlockByAd(IPlayableContentItem item) => ProgressOf(item).WasUnlockedByAd = true;

    public void DiscardCooldown(IPlayableContentCollection collection) => ProgressOf(collection).DiscardCooldown();

    public void SetFinishTimeInMillis(IPlayableContentItem item, double millis) => ProgressOf(item).ArtFinishedTimeInMillis = millis;

    public void Buy(IPlayableContentCollection collection)
    {
        OVL.Assert(!ProgressOf(collection).WasBought);
        SelectUnlockInfo(collection);
        ProgressOf(collection).WasBought = true;
    }

    public void AddLevel(int amount) => Record.PlayerLevel += amount;

    public void SetExp(int amount) => Record.PlayerExp = amount;

    public void SetCountryTier(int tier) => Record.UserCountryTier.Tier = tier;

    public void SetEconomy(int economy) => Record.UserCountryTier.EconomyVersion = economy;

    public void UsedSocialInvitation() => Record.HasUsedSocialInvitation = true;

    public void UnlockFacebookArt() => Record.WasFacebookPictureGranted = true;

    public void AddPremiumCurrencyTransaction(int amount, string? guid = null)
    {
        var transaction = UsingObjectScope(() => new PremiumCurrencyTransactionData { Amount = amount, Guid = guid ?? Guid.NewGuid().ToString() });
        Record.PremiumCurrencyTransactions.Add(transaction);
    }

    public void SetLevel(int level) => Record.PlayerLevel = level;

    public void SetExperimentVariation(int variation) => Record.ExperimentVariation = variation;

    public void SetWasFinished(IPlayableContentItem item, bool wasFinished) => ProgressOf(item).WasFinished = wasFinished;

    public void UnlockByLevel(IPlayableContentCollection collection)
    {
        SelectUnlockInfo(collection);
        ProgressOf(collection).WasUnlockedByLevel = true;
    }

    public void ChangeUnlockOrder(IPlayableContentCollection collection, int order) => ProgressOf(collection).UnlockOrder = order;

    public void ChangeUnlockTime(IPlayableContentCollection collection, DateTime utcTime) => ProgressOf(collection).UnlockTime = utcTime;

    public void SelectUnlockInfo(IPlayableContentCollection collection)
    {
        var progress = ProgressOf(collection);
        progress.UnlockTime = _unlockOrderSelector.SelectDate();
        progress.UnlockOrder = _unlockOrderSelector.SelectOrder(progress.UnlockTime);
    }

    private IPlayableItemProgress ProgressOf(IPlayableContentItem item) =>
        _privateContentAccess.ContentProgressAccess.GetArtProgressToModify(item.Id, item.Collection.Id);

    private ICollectionProgress ProgressOf(IPlayableContentCollection collection) =>
        _privateContentAccess.ContentProgressAccess.GetCollectionProgressToModify(collection.Id);
}
