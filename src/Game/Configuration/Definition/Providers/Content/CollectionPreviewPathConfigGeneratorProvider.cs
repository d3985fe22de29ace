/*
 * Builds the record for preview paths from two switches: whether developers are adding new
 * content, and whether the SKU uses a suffix for previews.
 */
using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Framework.CollectionPreviewPathProvider.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class CollectionPreviewPathConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<CollectionPreviewPathConfig>(providers)
{
    protected override CollectionPreviewPathConfig Create() => new(DevelopersSettings.IsAddingNewContent, SKU.UseSuffixForPreview);
}
