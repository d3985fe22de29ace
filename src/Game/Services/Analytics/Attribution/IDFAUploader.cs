/*
 * Sends the device's advertising id to the backend and remembers the last one that was accepted.
 * The constructor subscribes and asks for the id; its delivery leads to an upload only if the id
 * differs from the stored one. The upload repeats until the backend confirms it, and only then is
 * the id stored.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.AdvertisingId;

/// <summary>Where the advertising id goes. Times are seconds.</summary>
public sealed class IDFAUploaderConfig : DataAsset
{
    [Field] public string Endpoint { get; set; } = "";

    /// <summary>The whole value of the header.</summary>
    [Field] public string AuthenticationToken { get; set; } = "";

    [Field] public int Timeout { get; set; }
    [Field] public int TimeBetweenRetries { get; set; }
}

/// <summary>Tells the backend the device's advertising id, whenever that is a new one.</summary>
public sealed class IDFAUploader : OrvaneObject
{
    /// <summary>
    /// Holds the id last accepted by the backend or, in the editor, last delivered.
    /// </summary>
    private const string USER_IDFA_KEY = "USER_IDFA_KEY";

    [Inject] private readonly IDFAProvider provider = null!;
    [Inject] private readonly IUserIdProvider userIdProvider = null!;

    public IDFAUploader()
    {
        // Subscribing comes first, so that an id delivered during the request is not missed.
        provider.OnIDFADelivered.Add(OnIDFAProvided);
        provider.GetIDFAAsync();
    }

    protected override void OnDispose()
    {
        // Needed when disposal comes before any id was delivered.
        provider.OnIDFADelivered.Remove(OnIDFAProvided);
        base.OnDispose();
    }

    private void OnIDFAProvided(string idfa)
    {
        // Only the first delivery is handled; later ones do not start a second upload.
        provider.OnIDFADelivered.Remove(OnIDFAProvided);
        if (idfa.IsNullOrEmpty() || idfa == Preferences.GetText(USER_IDFA_KEY)) return;

        // The editor stores the id without sending it.
        if (Device.IsEditor)
        {
            Preferences.SetText(USER_IDFA_KEY, idfa);
            OVL.Debug($"new user IDFA delivered {idfa}");
        }
        else Async.Run(() => Upload(idfa));
    }

    private async Task Upload(string idfa)
    {
        var config = Assets.Need<IDFAUploaderConfig>("DBs/IDFAUploaderConfig");
        while (true)
        {
            var response = await Async.WaitFor(new WebRequest(config.Endpoint, "POST")
            {
                Headers = [new("Authorization", config.AuthenticationToken)],
                Text = new JsonObject { ["app_id"] = Device.ApplicationId, ["user_id"] = userIdProvider.GetUserId(), ["idfa"] = idfa }.ToString(),
                Timeout = config.Timeout,
            }.Send());
            // Both levels must agree: the request has to succeed and the body has to be an object
            // whose own status_code is 200. A successful request with another code in its body is
            // tried again.
            var answer = response.IsSuccess && JsonNode.TryParse(response.Text, out var json) && json.IsObject ? json : null;
            if (answer?["status_code"].AsInt == 200) break;

            // Playing without a network is nothing wrong.
            OVL.Warning($"The advertising id was not taken: {answer?["status"].Value ?? response.Error}");
            // At least one second passes between attempts: a setting of 0 waits 1, a setting of 30
            // waits 30.
            await Async.Delay(Math.Max(1, config.TimeBetweenRetries));
        }

        Services.IDFAUploader.SentWithSuccess.LogEvent();
        // Stored only after acceptance, so an upload cut short by the end of the run starts again
        // when the id is next delivered.
        Preferences.SetText(USER_IDFA_KEY, idfa);
    }
}
