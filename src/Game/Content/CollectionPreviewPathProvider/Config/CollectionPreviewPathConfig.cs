using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Framework.CollectionPreviewPathProvider.Config;

/// <param name="UseSuffixForPreview">Preview files carry their resolution in the name.</param>
public readonly record struct CollectionPreviewPathConfig(bool IsAddingNewContent, bool UseSuffixForPreview) : IConfig;
