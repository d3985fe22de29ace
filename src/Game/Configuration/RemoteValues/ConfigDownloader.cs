using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Configuration;

internal interface IConfigDownloader
{
    /// <summary>The JSON text of all variables.</summary>
    Task<string> Download();
}

internal sealed record DownloadSettings(string UserAccessToken, string Environment, string EncryptKey, string APIVersion, string BucketUrl);

internal sealed record RequestParameters(string AppID, string UserID, string AppVersion, int BuildNumber, string OSVersion, string Platform);

/// <summary>Asks the makers' backend for the remote values; question and answer travel enciphered.</summary>
internal sealed class ConfigDownloader(DownloadSettings settings, RequestParameters parameters, IRemoteValuesProviderListener listener)
    : IConfigDownloader
{
    private const int LongestReportedMessage = 50;

    private readonly byte[] key = Encoding.UTF8.GetBytes(settings.EncryptKey);

    public async Task<string> Download()
    {
        listener.OnConfigDownloadingStarted();
        var start = GameTime.SinceProcessStart;
        var response = await CreateRequest().Send();
        var seconds = (float)(GameTime.SinceProcessStart - start);

        if (response.Status == 0) listener.OnConfigDownloadedExceptionOnUserSide(response.Error.GetFirst(LongestReportedMessage));
        else if (!response.IsSuccess) listener.OnConfigDownloadedFailed(seconds, response.Status);
        response.OrFail();

        try
        {
            var answer = AesCbcEncryption.Decrypt_IV_CT_B64(JsonNode.Parse(response.Text)["data"].Value, key);
            listener.OnConfigDownloadedWithSuccess(seconds);
            return JsonNode.Parse(answer)["variables"] is { IsObject: true } variables ? variables.ToString() : "";
        }
        catch (Exception failure)
        {
            listener.OnDownloadedConfigDecodingFailed(failure.Message.GetFirst(LongestReportedMessage));
            throw;
        }
    }

    private WebRequest CreateRequest()
    {
        var question = new JsonObject
        {
            ["user_access_token"] = settings.UserAccessToken,
            ["app_id"] = parameters.AppID,
            ["environment"] = settings.Environment,
            ["user_id"] = parameters.UserID,
            ["api_version"] = settings.APIVersion,
            ["parameters"] = new JsonObject
            {
                ["app_version"] = parameters.AppVersion,
                ["os_version"] = parameters.OSVersion,
                ["platform"] = parameters.Platform,
                ["build_number"] = parameters.BuildNumber,
            },
        };
        return new WebRequest(settings.BucketUrl, "POST")
        {
            Headers = [new("version", "v2")],
            Text = new JsonObject { ["data"] = AesCbcEncryption.Encrypt_IV_CT_B64(question.ToString(), key) }.ToString(),
            Timeout = 15,
            Retries = 10,
        };
    }
}
