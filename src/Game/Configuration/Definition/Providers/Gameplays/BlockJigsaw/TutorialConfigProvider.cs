/*
 * Resolves whether the block jigsaw tutorial is on, by giving BlockJigsawGenerator the key, the
 * reading of the JSON and the record to build. The built-in value passed to that base is false.
 */
using Orvane.Engine.Json;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.Service.ExperimentProvider;
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Gameplays.BlockJigsaw.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers.Gameplays.BlockJigsaw;

public sealed class TutorialConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : BlockJigsawGenerator<bool>(providers, experiments, builtIn: false)
{
    private const string CONFIG_KEY = "BlockJigsawTutorial";
    private const string SHOULD_ENABLE_TUTORIAL = "shouldEnableTutorial";

    protected override string Key => CONFIG_KEY;
    protected override string NameInLog => "block jigsaw tutorial";

    protected override bool Read(JsonNode data) => data[SHOULD_ENABLE_TUTORIAL].AsBool;

    /// <summary>
    /// Wraps the bare bool in the type under which the resolver registers this generator; the two
    /// must stay the same.
    /// </summary>
    protected override IConfig CreateRecord(bool value) => new TutorialConfig(value);
}
