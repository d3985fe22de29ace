using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.ArtScene;

/// <summary>How pieces are held at first, and whether the player may change it.</summary>
public sealed record InitialInputConfig(InitialInputScheme InitialInputScheme, bool AllowSchemeChange) : IConfig;

public enum InitialInputScheme
{
    OneHanded = 0,
    TwoHanded = 1,
    UserChoice = 2,
}

public sealed class InitialInputConfigProvider(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments)
    : BlockJigsawGenerator<InitialInputConfig>(providers, experiments, new(InitialInputScheme.OneHanded, AllowSchemeChange: true))
{
    private const string CONFIG_KEY = "BlockJigsawInitialInputScheme";
    private const string INPUT_SCHEME = "inputScheme";

    protected override string Key => CONFIG_KEY;
    protected override string NameInLog => "block jigsaw initial input";

    protected override InitialInputConfig Read(JsonNode data) =>
        new(Enum.Parse<InitialInputScheme>(data[INPUT_SCHEME].Value), AllowSchemeChange: true);

    // A tablet lies on the table and has room for both hands. A window may have become one, or a phone, since the start.
    protected override IConfig CreateRecord(InitialInputConfig value) => DeviceType.IsTablet
        ? new InitialInputConfig(InitialInputScheme.TwoHanded, AllowSchemeChange: false)
        : value;
}
