/*
 * Passes on the developers' switch for adding new content, which
 * CollectionPreviewPathConfigGeneratorProvider reads too, so both records change with it.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Framework.OrvaneResources.ResourcesDefinition.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class ResourceDefinitionConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<ResourceDefinitionConfig>(providers)
{
    protected override ResourceDefinitionConfig Create() => new(DevelopersSettings.IsAddingNewContent);
}
