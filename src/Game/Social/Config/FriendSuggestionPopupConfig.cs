namespace Orvane.Social;

public readonly record struct FriendSuggestionPopupConfig(int IntervalSeconds) : IConfig;
