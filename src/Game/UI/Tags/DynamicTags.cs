using Orvane.Content;
using Orvane.MultiMetaGame;

namespace Orvane.UI;

/// <summary>A rule for a tag that follows what the player has done.</summary>
public interface IDynamicTagAccess
{
    (Tag Tag, List<IUnlockableContentCollection> Collections)? GetDynamicTag();
}

/// <summary>The open collections that are not finished, once there are enough to lose sight of them.</summary>
public sealed class UnfinishedUnlockedTagAccess : OrvaneObject, IDynamicTagAccess
{
    [Inject] private readonly TagsConfig _config;
    [Inject] private readonly IUserState _userState = null!;

    public (Tag Tag, List<IUnlockableContentCollection> Collections)? GetDynamicTag()
    {
        var available = TagsHelper.FilterOnlyAvailable(_userState.PlayableContent.MainContent.Collections);
        if (!ShouldAddUnfinishedTag(available)) return null;

        List<IUnlockableContentCollection> unfinished = [.. available.ThatAreUnfinished()];
        if (unfinished.Count > 0) return (new(_config.DynamicUnlockedUnfinishedTagName, IsDynamic: true), unfinished);

        OVL.Info("Unfinished tag is not available, no unfinished content");
        return null;
    }

    private static bool IsTenOrMoreUnlockedCollections(List<IUnlockableContentCollection> available) => available.Count >= 10;

    private bool ShouldAddUnfinishedTag(List<IUnlockableContentCollection> available)
    {
        if (!_config.IsAvailableDynamicUnlockedTag) OVL.Info("Unfinished tag is not available from config");
        else if (!IsTenOrMoreUnlockedCollections(available)) OVL.Info("Unfinished tag is not available, not enough unlocked content");
        else return true;

        return false;
    }
}

/// <summary>The open collections that count for the journey.</summary>
public sealed class MarowenUnlockedTagAccess : OrvaneObject, IDynamicTagAccess
{
    [Inject] private readonly TagsConfig _config;
    [Inject] private readonly IUserState _userState = null!;

    public (Tag Tag, List<IUnlockableContentCollection> Collections)? GetDynamicTag()
    {
        if (!_config.IsAvailableMultiMetaGameTag || !GetDependency<IMultiMetaGame>().IsAvailable()) return null;

        var journey = GetDependency<IMultiMetaGameCategoryInfo>();
        var collections = TagsHelper.FilterOnlyAvailable(_userState.PlayableContent.MainContent.Collections)
            .FindAll(collection => journey.IsCategoryFromMultiMetaGame(collection.Id));
        return collections.Count == 0 ? null : (new(_config.DynamicMultiMetaGameTagName, IsDynamic: true), collections);
    }
}
