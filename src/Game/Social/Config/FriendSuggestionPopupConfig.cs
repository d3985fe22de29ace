using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.Social.Config;

public readonly record struct FriendSuggestionPopupConfig(int IntervalSeconds) : IConfig;
