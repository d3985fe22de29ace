using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.CommonLinks.Config;

public readonly record struct CommonLinksConfig(
    string FAQUrl,
    string UniversalDownloadUrl,
    string TermsOfServiceUrl,
    string PrivacyNoticeUrl) : IConfig;
