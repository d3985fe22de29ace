using Orvane.Pelmora.Framework.CollectionPreviewPathProvider;

namespace Orvane.Gameplays.Coloring.BuildHooks;

/// <summary>Covers have flat colours, which other formats would smear.</summary>
[AutoRegister]
public sealed class ColoringCollectionPreviewImageExtensionProvider : OrvaneObject, ICollectionPreviewImageExtensionProvider
{
    public string Extension => "png";
}
