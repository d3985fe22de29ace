namespace Orvane.Toolkit;

public readonly record struct LocalizationsUrlConfig(string DownloadBaseUrl) : IConfig;
