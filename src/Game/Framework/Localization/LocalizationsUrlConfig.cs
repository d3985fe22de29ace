using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct LocalizationsUrlConfig(string DownloadBaseUrl) : IConfig;
