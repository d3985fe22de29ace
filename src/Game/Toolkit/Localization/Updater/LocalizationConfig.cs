namespace Orvane.Toolkit;

/// <summary>Where one set of translations comes from, and where the downloaded copy and its tag are kept.</summary>
public class LocalizationConfig(string eTagKey, string suffix, string downloadBaseUrl)
{
    public static LocalizationConfig CreateProduction(string downloadBaseUrl) => new("ProdLocETag", "prod", downloadBaseUrl);

    public static LocalizationConfig CreateDevelopment(string downloadBaseUrl) => new("DevLocETag", "dev", downloadBaseUrl);

    public string ETagSavePath { get; } = eTagKey;
    public string LocalizationPath { get; } = $"localizations_{suffix}.dat";
    public string DownloadUrl { get; } = $"{downloadBaseUrl}{suffix}.dat";
}
