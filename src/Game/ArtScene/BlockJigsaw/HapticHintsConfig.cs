using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.ArtScene;

/// <param name="HapticFeedbackBeforeDroppingPiece">A pulse tells that a piece is about to drop into place.</param>
public sealed record HapticHintsConfig(bool HapticFeedbackBeforeDroppingPiece) : IConfig;

public sealed class HapticHintsConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : BlockJigsawGenerator<bool>(providers, experiments, builtIn: false)
{
    private const string CONFIG_KEY = "BlockJigsawHapticHints";
    private const string ARE_HAPTIC_HINTS_ENABLED = "hapticHints";

    protected override string Key => CONFIG_KEY;
    protected override string NameInLog => "block jigsaw haptic hints";

    protected override bool Read(JsonNode data) => data[ARE_HAPTIC_HINTS_ENABLED].AsBool;

    protected override IConfig CreateRecord(bool value) => new HapticHintsConfig(value);
}
