/*
 * Carries the switch that turns the tutorial on.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Gameplays.BlockJigsaw.Config;

public sealed record TutorialConfig(bool ShouldEnableTutorial) : IConfig
{
    /// <summary>
    /// Can be set after construction; the generated property would be init-only.
    /// </summary>
    public bool ShouldEnableTutorial { get; set; } = ShouldEnableTutorial;
}
