namespace Orvane.Content;

/// <param name="UseKtx2">Content images come as KTX2 textures instead of the usual image format.</param>
public readonly record struct ContentImageLoaderConfig(bool UseKtx2) : IConfig;
