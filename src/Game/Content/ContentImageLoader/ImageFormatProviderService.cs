/*
 * Chooses the extension to ask for first: ktx2 if the config allows it, otherwise the caller's own
 * fallback.
 */
namespace Orvane.Content;

public interface IImageFormatProvider
{
    /// <summary>The kind of file to ask for first.</summary>
    string GetExtension(string fallbackExtension);
}

/// <inheritdoc cref="IImageFormatProvider"/>
[AutoRegister]
public class ImageFormatProviderService : OrvaneObject, IImageFormatProvider
{
    [Inject] private readonly ContentImageLoaderConfig _config;
    private readonly bool _useKtx2;

    /// <summary>
    /// Read once, so the choice is fixed for this object; _config must be injected before this
    /// runs.
    /// </summary>
    public ImageFormatProviderService() => _useKtx2 = _config.UseKtx2;

    public string GetExtension(string fallbackExtension) => _useKtx2 ? ImageLoadRequest.Ktx2Extension : fallbackExtension;
}
