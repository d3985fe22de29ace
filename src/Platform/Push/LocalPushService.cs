using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Platform.Plugins;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>Fetches this installation's messages from the local backend. One with a title also shows as a notice.</summary>
[AutoRegister]
public sealed class LocalPushService : OrvaneObject, IPushServiceSdk
{
    private const float SecondsBetweenFetches = 10;

    [Inject] private readonly AnalyticsServiceSdkConfig config;
    [Inject] private readonly IPlayerAccountProvider account = null!;
    [Inject] private readonly IApplicationEvents applicationEvents = null!;
    private readonly PrefsValue<string> token = new("PushService.Token", "");

    public event Action<string>? TokenReceived;
    public event Action<MessageDto>? MessageReceived;

    public bool TokenRegistrationOnInitEnabled
    {
        get;
        set
        {
            if (value && !field) Async.Run(Listen);
            field = value;
        }
    }

    public async Task<string> GetToken()
    {
        // The application uploads a token with the player of that moment, and would keep trying with none.
        await Async.WaitUntil(() => account.PlayerId.Id.Length > 0, TimeSpan.FromSeconds(1));
        if (token.Value.Length == 0) token.Value = RandomNumberGenerator.GetHexString(64, lowercase: true);
        return token.Value;
    }

    private async Task Listen()
    {
        var isBehind = false;
        applicationEvents.OnApplicationFocusChanged += CreateHandler<bool>(hasFocus => isBehind = !hasFocus);
        Activity.Current.Wake();
        var address = await GetToken();
        TokenReceived?.Invoke(address);
        while (config.ShouldCallApi)
        {
            await Async.Delay(SecondsBetweenFetches);
            if (isBehind) continue;

            var request = new WebRequest(config.URL + "/notification/take_messages", "POST") { Headers = [new("messaging-token", address)], Timeout = 5 };
            if (await request.Send(Async.CancellationToken) is not { IsSuccess: true } answer || !JsonNode.TryParse(answer.Text, out var messages)) continue;

            foreach (var message in messages.Children) Deliver(message);
        }
    }

    private void Deliver(JsonNode message)
    {
        const string sender = "orvane";
        var id = message["id"].Value;
        var data = message["data"].Keys.ToDictionary(key => key, key => message["data"][key].Value);
        var extras = new Dictionary<string, string>(data) { ["google.message_id"] = id, ["from"] = sender };
        if (InstalledApp.ByPackageId(data.GetValueOrDefault("game_id")) is { } sister && sister != InstalledApp.Running)
        {
            // It waits there, and has nothing to say to this game.
            PhoneNotice.Show(Words(message["title"].Value), $"{Words(message["text"].Value)} · {sister.Name}", null,
                () => SystemActions.Open(sister.Scheme + "://user_action/openApp/OpenTab/Social"), sister);
            return;
        }

        if (message["title"].Value is { Length: > 0 } title)
            PhoneNotice.Show(Words(title), Words(message["text"].Value), null, () => Activity.Current.Deliver(extras));
        MessageReceived?.Invoke(new MessageDto(id, sender, data, Link: null, RawData: [], TimeSpan.FromDays(7), IsNotificationOpened: false));

        string Words(string text) => Terms.Has(text) ? Terms.Translate(text, parameters: data.GetValueOrDefault) : text;
    }
}
