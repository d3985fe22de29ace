/*
 * Stores the time from which the next art may be opened, two hours after the call. It unlocks
 * nothing itself.
 */
using Orvane.Content;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Notes in the player's record when the next art of a collection is due.</summary>
public interface IArtClaimCooldown : IDisposable
{
    bool IsAvailable { get; }
    void UnlockNextCooldownLockedArt(IPlayableContentItem item);
}

/// <inheritdoc cref="IArtClaimCooldown"/>
[AutoRegisterUseCase]
public class ArtClaimCooldown : OrvaneUseCase, IArtClaimCooldown
{
    private const int ART_COOLDOWN_IN_MINUTES = 120;

    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly IDataModify _dataModify = null!;

    /// <summary>
    /// Depends on the country tier alone. UnlockNextCooldownLockedArt does not check it, so callers
    /// have to ask first.
    /// </summary>
    public bool IsAvailable => GetDependency<ICountryTier>().IsUserFromT2Country;

    public void UnlockNextCooldownLockedArt(IPlayableContentItem item)
    {
        // Arts of daily collections get no such time. For others, a call at 10:00 UTC stores 12:00
        // UTC.
        if (!item.Collection.IsDaily()) _dataModify.SetNextArtUnlockTime(item, _dateProvider.UtcNow.AddMinutes(ART_COOLDOWN_IN_MINUTES));
    }
}
