namespace Orvane.Social;

/// <param name="ActiveFriendThresholdDays">Days after which a friend counts as inactive.</param>
/// <param name="CooldownDaysByFriendCount">Days between two suggestions, by the number of friends.</param>
public readonly record struct FriendSuggestionsConfig(
    int ActiveFriendThresholdDays,
    IReadOnlyList<float> CooldownDaysByFriendCount) : IConfig;
