namespace Orvane.Content;

/// <param name="UseSuffixForPreview">Preview files carry their resolution in the name.</param>
public readonly record struct CollectionPreviewPathConfig(bool IsAddingNewContent, bool UseSuffixForPreview) : IConfig;
