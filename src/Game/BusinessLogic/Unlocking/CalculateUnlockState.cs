using Orvane.Content;
using static Orvane.BusinessLogic.UnlockStateConfig;

namespace Orvane.BusinessLogic;

/// <summary>Works out whether arts can be opened, from the library, the player's record and the date of this moment.</summary>
public interface ICalculateUnlockState : IDisposable
{
    ArtUnlockState GetArtUnlockState(IPlayableItemInfo art);

    /// <summary>One for each art, in the collection's order.</summary>
    List<ArtUnlockState> GetCollectionUnlockStates(ICollectionInfo collection);
}

/// <inheritdoc cref="ICalculateUnlockState"/>
[AutoRegisterUseCase]
public class CalculateUnlockState : OrvaneUseCase, ICalculateUnlockState
{
    [AutoDispose] private readonly ICalculateUnlockState _unlockState;

    public CalculateUnlockState()
    {
        var config = GetConfig<UnlockStateConfig>();
        _unlockState = config.UnlockStateStrategy switch
        {
            ContentUnlockingStrategy.PremiumCoinsAndAds => new UnlockedWithPremiumCoinsAndAdsStrategy(),
            ContentUnlockingStrategy.OnlyCoinsAndAds => new UnlockedWithCoinsAndAdsStrategy(),
            var other => throw new UnexpectedEnumValueException<ContentUnlockingStrategy>(other),
        };
        if (config.FTUEIsAvailable) _unlockState = new DisableUnlockByAdsBeforeFirstFinishedItemStrategy(_unlockState);
    }

    public ArtUnlockState GetArtUnlockState(IPlayableItemInfo art) => _unlockState.GetArtUnlockState(art);

    public List<ArtUnlockState> GetCollectionUnlockStates(ICollectionInfo collection) => _unlockState.GetCollectionUnlockStates(collection);
}

/// <summary>Lets a new player open every art that would ask for a video.</summary>
public class DisableUnlockByAdsBeforeFirstFinishedItemStrategy(ICalculateUnlockState calculateUnlockState) : OrvaneObject, ICalculateUnlockState
{
    [Inject] private readonly IMetaOnboardingProvider _metaOnboardingProvider = null!;
    [AutoDispose] private readonly ICalculateUnlockState _calculateUnlockState = calculateUnlockState;

    public ArtUnlockState GetArtUnlockState(IPlayableItemInfo art)
    {
        var state = _calculateUnlockState.GetArtUnlockState(art);
        return _metaOnboardingProvider.IsOnboardingActive() ? WithoutAdLock(state) : state;
    }

    public List<ArtUnlockState> GetCollectionUnlockStates(ICollectionInfo collection)
    {
        var states = _calculateUnlockState.GetCollectionUnlockStates(collection);
        return _metaOnboardingProvider.IsOnboardingActive() ? states.ConvertAll(WithoutAdLock) : states;
    }

    private static ArtUnlockState WithoutAdLock(ArtUnlockState state) => state.LockType == ArtLockType.LockedByAd
        ? new ArtUnlockState(state.ID, ArtLockType.Unlocked, state.CooldownEndTime, state.IsBought, state.IsGiven)
        : state;
}
