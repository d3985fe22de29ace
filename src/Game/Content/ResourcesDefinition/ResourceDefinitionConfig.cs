using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="IsAddingNewContent">Content is read from the application's own resources instead of the data folder.</param>
public readonly record struct ResourceDefinitionConfig(bool IsAddingNewContent) : IConfig;

public sealed class ResourceDefinitionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<ResourceDefinitionConfig>(providers)
{
    protected override ResourceDefinitionConfig Create() => new(DevelopersSettings.IsAddingNewContent);
}
