using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct CommonLinksConfig(
    string FAQUrl,
    string UniversalDownloadUrl,
    string TermsOfServiceUrl,
    string PrivacyNoticeUrl) : IConfig;
