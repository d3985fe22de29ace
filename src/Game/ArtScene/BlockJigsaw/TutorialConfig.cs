namespace Orvane.ArtScene;

public sealed record TutorialConfig(bool ShouldEnableTutorial) : IConfig
{
    public bool ShouldEnableTutorial { get; set; } = ShouldEnableTutorial;
}
