/*
 * Immutable settings for sharing a pattern; a default instance has sending off and null strings.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Gameplays.CrossStitch.Gameplay.Logic.SharePattern.Config;

public readonly record struct PatternShareConfig(
    bool SendPatternEnabled,
    string ContentBaseUrl,
    string ContentVersion,
    string ShareLinkBaseUrl) : IConfig;
