using Orvane.Framework.Configuration.Configs;

namespace Orvane.Legacy.Base.Gameplay.Localization.Config;

public readonly record struct LocalizationsUrlConfig(string DownloadBaseUrl) : IConfig;
