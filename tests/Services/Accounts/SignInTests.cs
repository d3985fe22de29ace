using System.Buffers.Text;
using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services.Tests;

public class SignInTests
{
    private static readonly RSA ProvidersKey = RSA.Create(2048);
    private static readonly RSA ForgersKey = RSA.Create(2048);

    [Theory]
    [InlineData("nothing", true, true)]
    [InlineData("key", false, true)]
    [InlineData("unsigned", false, true)]
    [InlineData("iss", false, true)]
    [InlineData("aud", false, true)]
    [InlineData("exp", false, true)]
    [InlineData("sub", false, true)]
    [InlineData("state", false, false)]
    [InlineData("late", false, false)]
    public void A_sign_in_in_the_browser_counts_only_when_all_is_right(string wrong, bool isSignedIn, bool isCodeSent)
    {
        using var world = new CloudWorld();
        world.SwitchOn("a");
        var (config, links) = (LibraryWorld.Get<IConfigurationProvider>().CreateConfig<GoogleAuthConfig>(), new LastLink());
        Orl.AddInterface<ILastUriDataProvider>(links);
        var claims = new JsonObject
        {
            ["iss"] = config.Issuer, ["aud"] = config.ClientId, ["sub"] = "hazel", ["exp"] = new DateTimeOffset(GameTime.UtcNow).ToUnixTimeSeconds() + 600,
        };
        if (wrong is "iss" or "aud") claims[wrong] = "somebody else";
        if (wrong == "exp") claims["exp"] = claims["exp"].AsLong - 601;
        if (wrong == "sub") claims.Remove("sub");
        var modulus = Base64Url.EncodeToString(ProvidersKey.ExportParameters(false).Modulus);
        world.Host.Network.Answer("GOOGLE_KEYS", $$"""{"keys":[{"kty":"RSA","kid":"1","n":"{{modulus}}","e":"AQAB"}]}""");
        world.Host.Network.Answer("GOOGLE_TOKEN", new JsonObject { ["id_token"] = Sign(claims, wrong) }.ToString());
        var google = LibraryWorld.Get<IGoogleAuth>();

        var signIn = google.SignIn();
        var state = wrong == "state" ? "0" : CodeFromUrlParser.Find(Assert.Single(world.Host.Actions.Opened), "state");
        links.Link = $"{config.RedirectUri}?code=hush&state={state}";
        if (wrong == "late") world.Host.UtcNow += TimeSpan.FromSeconds(181);
        LibraryWorld.Get<IApplicationPauseInfo>().OnApplicationUnpauseEvent.Invoke();

        Assert.Equal((isSignedIn, isSignedIn ? "hazel" : null), (world.Run(signIn), google.GetGoogleId().GetValueOrDefault()));
        Assert.Equal(isCodeSent, world.Host.Network.Requests.Exists(request => request.Text?.Contains("code=hush") == true));
        Assert.DoesNotContain(OVL.GetCopyCache(), log => log.Message.Contains("hush") || log.Message.Contains("hazel"));
    }

    [Theory]
    [InlineData("in yes 11", "SignInTransition SignIn")]
    [InlineData("in yes saved saved out saved in yes", "SignInTransition SignIn CloudSaved SignOut SignInTransition SignIn")]
    [InlineData("in 11 yes", "SignInTransition SignInFailed SignIn")]
    [InlineData("in 8 again 8 yes 11", "SignInTransition TryAgainTransition SignIn")]
    [InlineData("in offline saved 11", "SignInTransition NoConnection")]
    [InlineData("in closed 11", "SignInTransition")]
    [InlineData("in away 30 back 9 yes", "SignInTransition SignIn")]
    [InlineData("again away 30 back 11 away back 11", "TryAgainTransition SignInFailed")]
    public void The_status_of_a_provider(string script, string statuses)
    {
        using var world = new LibraryWorld();
        var outside = new Scripted();
        using var useCase = new CloudSigningUseCase(outside, outside, LibraryWorld.Get<IClock>());
        List<LoginStatus> told = [];
        useCase.OnSigningStatusChanged += new EventSink<LoginStatus>(told.Add);

        foreach (var step in script.Split(' '))
        {
            switch (step)
            {
                case "in": useCase.SignIn(); break;
                case "again": useCase.RetrySignIn(); break;
                case "out": useCase.SignOut(); break;
                case "closed": useCase.Dispose(); break;
                case "yes": outside.OnSignEnded.Invoke(LoginStatus.SignIn); break;
                case "away": world.Host.Loop.NotifyPause(true); break;
                case "back": world.Host.Loop.NotifyPause(false); break;
                case "offline": outside.OnSignEnded.Invoke(LoginStatus.NoConnection); break;
                case "saved": outside.OnSave.Invoke(); break;
                default: world.Host.Seconds(int.Parse(step)); break;
            }
        }

        Assert.Equal(statuses, string.Join(' ', told));
    }

    [Fact]
    public void A_social_session_that_has_run_out_signs_the_player_out()
    {
        using var world = new LibraryWorld();
        Files.Write(Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "social-session.txt"), "hazel\n1000");
        Preferences.SetText("FacebookLoginCachedFacebookUserId", "hazel");
        var auth = LibraryWorld.Get<IUserRequestAuth>();
        List<bool> told = [auth.IsSignedIn];
        auth.OnSigningStatusChanged += new EventSink<bool>(told.Add);

        world.Host.Seconds(1);

        Assert.Equal([true, false], told);
        Assert.True(auth.WasEverSignedIn);
    }

    private static string Sign(JsonObject claims, string wrong)
    {
        var header = wrong == "unsigned" ? """{"alg":"none"}""" : """{"alg":"RS256","kid":"1"}""";
        var content = $"{Base64Url.EncodeToString(header.ToBytes())}.{Base64Url.EncodeToString(claims.ToString().ToBytes())}";
        var signature = (wrong == "key" ? ForgersKey : ProvidersKey).SignData(content.ToBytes(), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        return $"{content}.{(wrong == "unsigned" ? "" : Base64Url.EncodeToString(signature))}";
    }

    private sealed class LastLink : ILastUriDataProvider
    {
        public string? Link { get; set; }

        public Optional<string> GetLastUriData() => new(Link);
    }

    private sealed class Scripted : ICloudSigner, ICloudSaver
    {
        public OrvaneEventSource<LoginStatus> OnSignEnded { get; set; } = new();
        public OrvaneEventSource<bool> OnSignOutEnded { get; set; } = new();
        public OrvaneEventSource OnSave { get; set; } = new();

        public void SignIn() { }
        public void SignOut() => OnSignOutEnded.Invoke(true);
        public bool IsSigned() => false;
        public DateTime GetLastSaveDate() => default;
        public bool WasSaved() => false;
        public void Dispose() { }
    }
}
