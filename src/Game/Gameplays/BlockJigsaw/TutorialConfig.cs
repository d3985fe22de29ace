/*
 * Holds the tutorial switch, which may still be changed after construction.
 */
using Orvane.Configuration;

namespace Orvane.Gameplays;

public sealed record TutorialConfig(bool ShouldEnableTutorial) : IConfig
{
    public bool ShouldEnableTutorial { get; set; } = ShouldEnableTutorial;
}
