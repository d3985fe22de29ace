using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.ArtScene;

public sealed record TutorialConfig(bool ShouldEnableTutorial) : IConfig
{
    public bool ShouldEnableTutorial { get; set; } = ShouldEnableTutorial;
}

public sealed class TutorialConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : BlockJigsawGenerator<bool>(providers, experiments, builtIn: false)
{
    private const string CONFIG_KEY = "BlockJigsawTutorial";
    private const string SHOULD_ENABLE_TUTORIAL = "shouldEnableTutorial";

    protected override string Key => CONFIG_KEY;
    protected override string NameInLog => "block jigsaw tutorial";

    protected override bool Read(JsonNode data) => data[SHOULD_ENABLE_TUTORIAL].AsBool;

    protected override IConfig CreateRecord(bool value) => new TutorialConfig(value);
}
