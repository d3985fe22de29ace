using Orvane.Backend;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Tests;

/// <summary>The real backend, and phones that take turns at it: each with the real services of accounts and cloud save, and no screen.</summary>
public sealed class CloudWorld : IDisposable
{
    private static readonly HttpClient Client = new();

    private static readonly string UsualValues = System.Text.Json.Nodes.JsonNode.Parse(
        File.ReadAllText(Path.Combine(PersistentData.AppData, "Backend", "remote-values.json")),
        documentOptions: new() { CommentHandling = System.Text.Json.JsonCommentHandling.Skip, AllowTrailingCommas = true })!.ToJsonString();

    private readonly string folder = Directory.CreateTempSubdirectory("orvane-cloud-").FullName;
    private readonly Dictionary<string, (Guid Device, Social Social, List<string> Names)> phones = [];
    private LocalBackend backend;
    private LibraryWorld? world;
    private string phone = "";

    public CloudWorld() => backend = StartBackend();

    /// <summary>Stands between the phones and the backend; it is given the request and the way to the real answer.</summary>
    public Func<WebRequest, Func<WebResponse>, Task<WebResponse>> Wire { get; set; } = (_, send) => Task.FromResult(send());

    public HeadlessHost Host => world!.Host;
    public TestCatalogue Catalogue => world!.Catalogue;

    /// <summary>The question that waits for the player, if there is one.</summary>
    public static TaskCompletionSource<StorageType>? Question => Chooser.Open is { Task.IsCompleted: false } open ? open : null;

    public static CloudManager Manager => (CloudManager)LibraryWorld.Get<ICloudManager>();
    public static PlayerAuthorizationId Player => LibraryWorld.Get<IPlayerAccountProvider>().PlayerId;
    public static IPlayerDataManager Data => LibraryWorld.Get<IPlayerDataManager>();
    public static string[] Finished => [.. Data.PlayerData.ArtProgressPersistentInfos.Where(art => art.WasFinished).Select(art => art.ArtId).Order()];

    private string Keys => Path.Combine(folder, "keys.json");
    private string Disk => Path.Combine(folder, phone);

    public static string[] FinishedIn(string? record) =>
        [.. JsonNode.Parse(record ?? "{}")["ART_PROGRESSES_KEY"].Children.Select(art => art["ART_ID_KEY"].Value).Order()];

    /// <summary>Makes all that runs before the services do; <see cref="Start"/> goes on from there.</summary>
    public void SwitchOn(string name, string? remoteValues = null)
    {
        world?.Dispose();
        phone = name;
        phones.TryAdd(name, (Guid.NewGuid(), new Social(), []));
        var values = JsonNode.Parse(UsualValues);
        var changes = JsonNode.Parse(remoteValues ?? "{}");
        foreach (var key in changes.Keys) values[key] = changes[key];

        world = new LibraryWorld(values.ToString(), Path.Combine(Disk, "preferences"));
        File.WriteAllText(Path.Combine(Path.GetDirectoryName(PersistentData.Folder)!, "device"), phones[name].Device.ToString());
        Host.Network.Answer("https://", request => Wire(request, () => Send(request)));
        Orl.Remove(typeof(ICloudStatus));
        Orl.AddInterface<ISocialLoginSdk>(phones[name].Social);
        Orl.AddInterface<IAppSetIdProvider>(phones[name].Social);
        LibraryWorld.Get<IComponentRegister>().RegisterComponent(typeof(ICloudResolverPopupComponent), typeof(Chooser));
        Chooser.Open = null;
    }

    /// <summary>Starts the services as a session does.</summary>
    public void Start()
    {
        Run(world!.Game.Services.Find(typeof(IPlayerAccountProvider))!.Preload());
        _ = Manager;
        LibraryWorld.Get<IUseCaseProvider>().CreateInstance<IUserIdConnector>().Connect();
    }

    /// <summary>Closes the game that runs, starts that of the named phone and lets it come to rest.</summary>
    public void Open(string name)
    {
        SwitchOn(name);
        Start();
        Settle();
    }

    /// <summary>Ends the game so that only what is on the disk by now is kept.</summary>
    public void Kill()
    {
        var kept = Directory.GetFiles(Disk).ToDictionary(file => file, File.ReadAllBytes);
        world!.Dispose();
        world = null;
        Files.DeleteFolder(Disk);
        foreach (var (file, bytes) in kept) Files.Write(file, bytes, waitsForDisk: false);
    }

    /// <summary>As a power cut may leave them, once the game has ended.</summary>
    public void DamagePreferences()
    {
        File.Delete(Path.Combine(Disk, "preferences-wal"));
        File.WriteAllText(Path.Combine(Disk, "preferences"), new string('?', 5000));
    }

    /// <summary>Ends the game and deletes all that it has kept.</summary>
    public void LoseDisk()
    {
        world!.Dispose();
        world = null;
        Files.DeleteFolder(Disk);
    }

    /// <summary>The backend loses its database, and if it is another one, the keys as well.</summary>
    public void ForgetAll(bool isOtherBackend)
    {
        Stop(backend);
        foreach (var file in Directory.GetFiles(folder, "backend.db*")) File.Delete(file);
        if (isOtherBackend) File.Delete(Keys);
        backend = StartBackend();
    }

    /// <summary>The same happens in each frame of each run: what other threads do for one is done before the next.</summary>
    public void Frame(double seconds = 1 / 60d)
    {
        SpinWait.SpinUntil(() => Jobs.UnderWay == 0);
        Host.Frame(seconds);
    }

    public void Settle(int frames = 40)
    {
        for (var i = 0; i < frames; i++) Frame();
    }

    public void Seconds(int seconds)
    {
        for (var i = 0; i < seconds * 10; i++) Frame(0.1);
    }

    public void Run(Task task)
    {
        for (var frame = 0; !task.IsCompleted; frame++)
        {
            if (frame > 10_000) throw new TimeoutException("The task does not end.");
            Frame();
        }

        task.GetAwaiter().GetResult();
    }

    public T Run<T>(Task<T> task)
    {
        Run((Task)task);
        return task.Result;
    }

    public bool Save()
    {
        var isDone = Run(Manager.Save());
        Settle();
        return isDone;
    }

    /// <summary>They are on the disk when this returns.</summary>
    public void Finish(params string[] arts)
    {
        var progress = LibraryWorld.Get<IPrivateContentAccess>().ContentProgressAccess;
        foreach (var art in arts) progress.GetArtProgressToModify(art, $"collection_{art.Sum(letter => letter * 7) % 150}").NormalizedProgress = 1;
        Data.SaveLocalData();
        Frame();
    }

    public void SignIn(string account)
    {
        phones[phone].Social.Choice = account;
        if (!phones[phone].Names.Contains(account)) phones[phone].Names.Add(account);
        DeviceNotes.Write(PlayerBoards.NamesNote, string.Join('\n', phones[phone].Names.Prepend(account)));
        Run(LibraryWorld.Get<IFacebookAuthLogin>().TrySignIn());
    }

    /// <summary>What the cloud holds for the player, packed; none when it is empty.</summary>
    public string? Stored(PlayerAuthorizationId player) => Ask(player, "get_value", null)["value"].Value is { Length: > 0 } value ? value : null;

    public string[] FinishedInCloud() => FinishedIn(new DataPacker().Unzip(Stored(Player)));

    /// <summary>Writes as another device of the player would.</summary>
    public void Store(string packed) =>
        Ask(Player, $"put_value?last_version={Ask(Player, "get_value", null)["version"].Value}", new JsonObject { ["value"] = packed }.ToString());

    public void Dispose()
    {
        try
        {
            world?.Dispose();
        }
        finally
        {
            Stop(backend);
            Files.DeleteFolder(folder);
        }
    }

    private static void Stop(LocalBackend backend) => Task.Run(() => backend.DisposeAsync().AsTask()).Wait();

    private LocalBackend StartBackend()
    {
        // Those that the test's configuration makes up; the others are made by the backend.
        if (!File.Exists(Keys)) File.WriteAllText(Keys, """{ "CLOUD_API_KEY": "CLOUD key", "PLAYER_ACCOUNT_API_KEY": "PLAYER_ACCOUNT key" }""");
        return LocalBackend.Start(new LocalBackendOptions { SampleFolder = folder, ContentFolder = folder, Keys = new KeyRing(Keys) });
    }

    private JsonNode Ask(PlayerAuthorizationId player, string call, string? body) =>
        JsonNode.Parse(Send(new WebRequest($"https://CLOUD/v6/{call}", body is null ? "GET" : "POST")
        {
            Headers = [new("player-id", player.Id), new("player-credentials", player.CredentialToken), new("authorization", "CLOUD key")],
            Query = [new("app_id", LibraryWorld.Get<IConfigurationProvider>().CreateConfig<CloudConfig>().AppID)],
            Text = body,
        }).Text);

    private WebResponse Send(WebRequest request)
    {
        var address = request.FullAddress
            .Replace("https://CLOUD_VERSION/", "cloud/version/").Replace("https://CLOUD/", "cloud/").Replace("https://PLAYER_ACCOUNT/", "");
        if (address.StartsWith("https://", StringComparison.Ordinal)) return WebResponse.Failed(WebResult.ConnectionError, "Nobody answers there.");

        using var message = new HttpRequestMessage(new HttpMethod(request.Method), new Uri(backend.Address, address));
        if (request.Body is { } body) message.Content = new ByteArrayContent(body) { Headers = { ContentType = new(request.ContentType) } };
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value.Replace("CLOUD_VERSION", "CLOUD"));
        using var answer = Client.Send(message);
        return new WebResponse
        {
            Result = answer.IsSuccessStatusCode ? WebResult.Success : WebResult.ProtocolError,
            Status = (int)answer.StatusCode,
            Bytes = answer.Content.ReadAsStream().ToBytes(),
        };
    }

    public sealed class Chooser : OrvaneComponent, ICloudResolverPopupComponent
    {
        public static TaskCompletionSource<StorageType>? Open { get; set; }

        public async Task<StorageType> ShowCloudResolverPopupAsync(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse)
        {
            await Async.WaitUntil(() => Question is null);
            return await (Open = new TaskCompletionSource<StorageType>()).Task;
        }
    }

    private sealed class Social : ISocialLoginSdk, IAppSetIdProvider
    {
        public string Choice { get; set; } = "";
        public bool IsLoggedIn => CurrentAccessToken is not null;
        public SocialAccessToken? CurrentAccessToken { get; private set; }

        public void LogOut() => CurrentAccessToken = null;

        public void RetrieveLoginStatus(Action<SocialLoginStatus> onAnswer) => onAnswer(new SocialLoginStatus("", Failed: true, null));

        public void LogInWithReadPermissions(Action<string> onAnswer)
        {
            CurrentAccessToken = new SocialAccessToken(Choice, "token");
            onAnswer("");
        }

        public void RefreshCurrentAccessToken(Action<string> onAnswer) => onAnswer("");

        public Task<string?> RequestAppSet() => Task.FromResult<string?>(null);
    }
}
