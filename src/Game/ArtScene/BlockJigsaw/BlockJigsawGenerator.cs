using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.ArtScene;

/// <summary>One value of the block jigsaw, taken from an experiment of its own. Other builds have no such record.</summary>
public abstract class BlockJigsawGenerator<T>(ISpecificConfiguratorProviders providers, IExperimentsProvider experiments, T builtIn)
    : ConfigGenerator(providers)
{
    private GenericConfigurationResult<T> value = new(builtIn, false);

    private bool IsBlockJigsaw => Gameplay.GameplayUsed == SKUGameplayType.BLOCK_JIGSAW;

    public override void CreateConfig()
    {
        if (IsBlockJigsaw) value = Resolve();
    }

    public sealed override IConfig? GetConfig()
    {
        if (IsBlockJigsaw) return CreateRecord(value.Value);

        OVL.Error("Error - this config should be used only by block jigsaw gameplay");
        return null;
    }

    public sealed override bool CheckConfigResolveAsExpected() => !value.IsFallbackValue;

    protected abstract string Key { get; }

    /// <summary>How the log calls the record when it cannot be resolved.</summary>
    protected abstract string NameInLog { get; }

    protected abstract T Read(JsonNode data);

    protected abstract IConfig CreateRecord(T value);

    private GenericConfigurationResult<T> Resolve()
    {
        try
        {
            var variant = experiments.Choose(Key, RemoteValues.GetJson(Key), DefaultVariant);
            return new(Read(variant.GetData()), variant.IsFallback);
        }
        catch (Exception failure)
        {
            OVL.Error($"Error while resolving {NameInLog} config: {failure}");
            return new(value.Value, true);
        }
    }
}
