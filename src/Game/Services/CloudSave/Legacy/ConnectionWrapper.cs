using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services.OlderCloud;

namespace Orvane.Services;

/// <summary>Speaks to the older cloud store, which knows a user token and a slot in place of a player. Every outcome reaches the callback, once.</summary>
public class ConnectionWrapper(
    string baseEndpoint, string authorizationToken, string userToken, string appID, string slotName, string storageVersion,
    bool useOrvaneCloudAsMainCloud, string deviceId)
{
    private const float Timeout = 3;

    public void Load(string? lastVersion, Action<LoadCloudStorageResponse>? onCompleted, int retries, float retrySecondsDelay) => _ = Call(
        "/get_value", Fill(new LoadRequest(), lastVersion), retries, retrySecondsDelay,
        answer => new LoadCloudStorageResponse(answer), failure => new LoadCloudStorageResponse(failure), onCompleted);

    public void Save(string data_AsBase64, string? lastVersion, Action<SaveCloudStorageResponse>? onCompleted, int retries, float retrySecondsDelay) => _ = Call(
        "/put_value", Fill(new SaveRequest { Value_AsBase64 = data_AsBase64 }, lastVersion), retries, retrySecondsDelay,
        answer => new SaveCloudStorageResponse(answer), failure => new SaveCloudStorageResponse(failure), onCompleted);

    private Request Fill(Request request, string? lastVersion)
    {
        (request.AuthorizationToken, request.UserToken, request.useOrvaneCloudAsMainCloud) = (authorizationToken, userToken, useOrvaneCloudAsMainCloud);
        (request.AppID, request.Key, request.StorageVersion) = (appID, slotName, storageVersion);
        (request.LastVersion, request.DeviceID) = (lastVersion, deviceId);
        return request;
    }

    private async Task Call<T>(
        string path, Request request, int retries, float retryDelay, Func<JsonNode, T> read, Func<Exception, T> fail, Action<T>? onCompleted)
    {
        var body = request is SaveRequest ? Encoding.ASCII.GetBytes(request.GetBodyData().ToString()) : null;
        var answer = await new WebRequest(baseEndpoint + path, body is null ? "GET" : "POST")
        {
            Headers = request.GetHeaders(), Query = request.GetParams(), Body = body, Timeout = Timeout, Retries = retries, RetryDelay = retryDelay,
        }.Send();

        T response;
        try
        {
            response = read(JsonNode.Parse(answer.OrFail().Text));
        }
        catch (Exception failure) when (failure is WebRequestException or FormatException)
        {
            response = fail(failure);
        }

        onCompleted?.Invoke(response);
    }
}
