using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.Services;

public readonly record struct CommonLinksConfig(
    string FAQUrl,
    string UniversalDownloadUrl,
    string TermsOfServiceUrl,
    string PrivacyNoticeUrl) : IConfig;

public sealed class CommonLinksConfiguration(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string Faq = "FAQ";
    private const string Download = "UniversalDownload";
    private const string Terms = "TermsOfService";
    private const string Privacy = "PrivacyNotice";

    private GenericConfigurationResult<JsonNode> links;

    public override void CreateConfig()
    {
        try
        {
            var json = GetDeveloperOrRemoteJson("CommonLinks");
            foreach (var key in new[] { Faq, Download, Terms, Privacy })
            {
                if (!json.Has(key)) throw new InvalidOperationException($"Key {key} not exist");
            }

            links = new(json, false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            links = new(CreateDefault(), true);
        }
    }

    public override IConfig GetConfig() => new CommonLinksConfig(
        links.Value[Faq].Value, links.Value[Download].Value, links.Value[Terms].Value, links.Value[Privacy].Value);

    public override bool CheckConfigResolveAsExpected() => !links.IsFallbackValue;

    private JsonObject CreateDefault()
    {
        var pages = Environment.GetHost("COMMON_LINKS");
        return new JsonObject
        {
            [Faq] = pages + "/diamond-painting-faq",
            [Download] = Environment.GetHost("COMMON_LINKS_DOWNLOAD") + "/marowen_diamond_painting",
            [Terms] = pages + "/terms-of-service/",
            [Privacy] = pages + "/privacy-policy/",
        };
    }
}
