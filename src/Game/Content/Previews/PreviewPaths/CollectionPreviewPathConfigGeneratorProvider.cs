using Orvane.Content;

namespace Orvane.Configuration.Providers;

public sealed class CollectionPreviewPathConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<CollectionPreviewPathConfig>(providers)
{
    protected override CollectionPreviewPathConfig Create() => new(DevelopersSettings.IsAddingNewContent, SKU.UseSuffixForPreview);
}
