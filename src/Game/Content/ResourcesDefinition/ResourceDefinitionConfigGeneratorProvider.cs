/*
 * Makes the ResourceDefinitionConfig out of the developers' setting, from which
 * ResourceDefinitionFactory chooses the folder of content.
 */
using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class ResourceDefinitionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<ResourceDefinitionConfig>(providers)
{
    protected override ResourceDefinitionConfig Create() => new(DevelopersSettings.IsAddingNewContent);
}
