using System.Text;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.MultiMetaGame;
using Orvane.Services;

namespace Orvane.Social.Tests;

/// <summary>The real social services between an account and a backend that the test plays.</summary>
public sealed class ProfileWorld : IDisposable
{
    private const string RemoteValues = """
        {
            "SocialTabConfigurationV2": { "isActive": true, "activityFriendsThresholdInMinutes": 60 },
            "CouponSetup": { "api_key": "", "coupon_link": "", "expiration_minutes": 1440, "invite_expiration_minutes": 10080, "enabled": true }
        }
        """;

    private readonly InterfaceWorld world = new();

    public ProfileWorld()
    {
        Orl.Remove(typeof(IPersistence));
        Orl.Remove(typeof(IConfigurationProvider));
        Orl.AddInterface<IConfigurationProvider>(new TestSources(remoteValues: RemoteValues).Build());
        world.Game.Services.Register(new OrvaneDateService());
        world.Game.Services.Register(new ClockService());
        Orl.AddInterface<IPlayerAccountProvider>(Outside);
        Orl.AddInterface<IMultiMetaGameIdStatus>(Outside);
        Orl.AddInterface<IMessagingInfo>(Outside);
        Answer("POST https://SOCIAL/", "{}");
    }

    public OutsideServices Outside { get; } = new();
    public HeadlessHost Host => world.Host;
    public IPlayerProfile Profile => Orl.Get<IPlayerProfile>()!;

    /// <summary>The calls so far, as in "add_friend {…}".</summary>
    public List<string> Calls => [.. Host.Network.Requests.Where(request => request.Address.Contains("/social/"))
        .Select(request => $"{request.Address.Split("/social/")[1]} {request.Text}".Trim())];

    public static T Create<T>() where T : class => Orl.Get<IUseCaseProvider>()!.CreateInstance<T>();

    public static string ProfileJson(string id = "me", int version = 1, string name = "Hazel", int messages = 0, string friends = "") => new JsonObject
    {
        ["multimeta_player_id"] = id, ["player_name"] = name, ["player_avatar"] = "avatar_0", ["version_id"] = version, ["messages_count"] = messages,
        ["friends"] = JsonNode.Parse($"[{string.Join(',', friends.Select(friend => $$"""{"multimeta_player_id":"{{friend}}","player_name":"Friend {{friend}}"}"""))}]"),
    }.ToString();

    /// <summary>Has the backend tell this profile, and then forgets the calls until then.</summary>
    public void Begin(string? profile = null)
    {
        Refresh(profile ?? ProfileJson());
        Host.Network.Requests.Clear();
    }

    public void Refresh(string profile)
    {
        Host.Network.Answer("get_profile_data", profile);
        Orl.Get<ISocialRefreshRequest>()!.RequestRefresh(force: true);
        Settle();
    }

    /// <summary>A frame later, so that calls can wait behind each other.</summary>
    public void Answer(string part, string text, int status = 200) => Host.Network.Answer(part, async _ =>
    {
        await Waits.NextFrame();
        return new WebResponse { Result = status < 300 ? WebResult.Success : WebResult.ProtocolError, Status = status, Bytes = Encoding.UTF8.GetBytes(text) };
    });

    public void Settle() => Host.Frames(20);

    public void Dispose() => world.Dispose();

    /// <summary>Account, journey and push messages. Not the world itself: what is injected gets disposed with its user.</summary>
    public sealed class OutsideServices : IPlayerAccountProvider, IMultiMetaGameIdStatus, IMessagingInfo
    {
        public PlayerAuthorizationId PlayerId { get; set; } = new("me", "secret");
        public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();
        public bool StatusWasEverFetched { get; set; } = true;
        public OrvaneEventSource OnStatusEverFetched { get; set; } = new();
        public Optional<MessageDto> GetLastMessage { get; } = new();
        public OrvaneEventSource<string> OnTokenReceived { get; set; } = new();
        public OrvaneEventSource<MessageDto> OnMessageReceived { get; set; } = new();

        public string? GetActiveToken() => null;
    }
}
