namespace Orvane.Services;

public readonly record struct CommonLinksConfig(
    string FAQUrl,
    string UniversalDownloadUrl,
    string TermsOfServiceUrl,
    string PrivacyNoticeUrl) : IConfig;
