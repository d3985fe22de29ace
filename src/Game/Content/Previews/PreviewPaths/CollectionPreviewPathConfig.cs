using Orvane.Configuration;

namespace Orvane.Content;

/// <param name="UseSuffixForPreview">Preview files carry their resolution in the name.</param>
public readonly record struct CollectionPreviewPathConfig(bool IsAddingNewContent, bool UseSuffixForPreview) : IConfig;

public sealed class CollectionPreviewPathConfigGeneratorProvider(ISpecificConfiguratorProviders providers)
    : KeptConfigGenerator<CollectionPreviewPathConfig>(providers)
{
    protected override CollectionPreviewPathConfig Create() => new(DevelopersSettings.IsAddingNewContent, SKU.UseSuffixForPreview);
}
