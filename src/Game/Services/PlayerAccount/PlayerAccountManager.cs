using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Services;

[AutoRegister]
public class PlayerAccountManagerService : OrvaneService<PlayerAccountManager>
{
    private const float LongestWaitForFirstPlayer = 2.5f;

    public override Type[] Interfaces { get; } = [typeof(IPlayerAccountProvider), typeof(IPlayerAccountRefresher)];

    protected override bool PreloadSupported => true;

    protected override async Task OnPreload()
    {
        Service = new PlayerAccountManager();
        if (Service.PlayerId.Id.HasValue()) Service.Refresh();
        else await Service.FindFirstPlayer(LongestWaitForFirstPlayer);
    }

    protected override void OnStart() { }
}

public interface IPlayerAccountRefresher
{
    /// <summary>Asks the backend, in the background, whom the credentials of this device belong to.</summary>
    void Refresh();
}

/// <summary>Decides which player of the backend this installation is, at the start and whenever its credentials change.</summary>
[LogModule("PLAYER_ACCOUNT")]
public class PlayerAccountManager : OrvaneObject, IPlayerAccountProvider, IPlayerAccountRefresher
{
    private const string PlayerAccountIdKey = "CurrentPlayerAccountId_v2";
    private const string PlayerAccountCredentialKey = "CurrentPlayerAccountToken_v2";

    [Inject] private readonly IPlayerCredentialsProvider _playerCredentialsProvider = null!;
    [Inject] private readonly IPlayerCredentialsBinder _playerCredentialsBinder = null!;
    private readonly AsyncGuard _refreshInProgress = new();
    private readonly PrefsValue<string> _playerIdPrefs = new(PlayerAccountIdKey, "");
    private readonly PrefsValue<string> _playerCredentialPrefs = new(PlayerAccountCredentialKey, "");
    private Task binding = Task.CompletedTask;

    public PlayerAccountManager() => _playerCredentialsProvider.OnPlayerCredentialsChanged += CreateHandler(Refresh);

    public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();

    /// <summary>The backend knows nobody by this device's credentials, though a player is stored.</summary>
    public OrvaneEventSource OnErrorReceivedEmptyPlayerIdsFromConsolidator { get; set; } = new();

    public PlayerAuthorizationId PlayerId => new(_playerIdPrefs.Value, _playerCredentialPrefs.Value);

    private bool HasName => Enum.GetValues<PlayerCredentialType>().Any(type => LastSealOf(type).StartsWith(PlayerId.Id, StringComparison.Ordinal));

    public void Refresh() => Async.Run(RefreshAsync, allowMultipleInvocations: true);

    /// <summary>Ends when there is a player or the time is up; the search then goes on behind the game.</summary>
    public Task FindFirstPlayer(float seconds) =>
        Async.WaitForAny(Async.Run(RefreshUntilThereIsAPlayer), Waits.UnscaledSeconds(seconds, Async.CancellationToken));

    public async Task RefreshAsync()
    {
        // A look-up that overtook the last binding would find a conflict that the player has just settled.
        await Async.WaitUntil(() => !_refreshInProgress.IsLocked && binding.IsCompleted);
        using var sentry = _refreshInProgress.CreateSentry();
        OVL.Debug("Refreshing credentials, current player id: " + PlayerId.Id);
        var credentials = _playerCredentialsProvider.GetPlayerCredentials();
        // The user id belongs to the record, and goes with it to a friend's computer: it may find a lost player, but make nobody another one.
        if (PlayerId.Id.HasValue()) credentials.RemoveAll(credential => credential.Type == PlayerCredentialType.UserId);
        var associations = await Async.WaitFor(_playerCredentialsBinder.GetPlayerIds(credentials));
        OVL.Debug("Player credentials: " + TypesOf(credentials));
        OVL.Debug("Player bindings: " + string.Join(',', associations.Select(binding => $"{binding.CredentialType}:{binding.AuthorizationId.Id}")));
        var players = associations.ConvertAll(association => association.AuthorizationId);

        if (PlayerId.Id.IsNullOrEmpty())
        {
            if (players is [var first, ..]) Become(first, "Loaded new player: ");
            // The backend may have lost its database since another game was played here: it takes the player back.
            else if (PlayerOfDevice.Read() is { } known) Become(known, "Found player of this device: ");
            else Become(await Async.WaitFor(_playerCredentialsBinder.CreatePlayer(credentials)), "Created new player: ");
        }
        else if (players is [])
        {
            OVL.Fatal("PlayerIds from consolidator are empty for already authenticated user");
            OnErrorReceivedEmptyPlayerIdsFromConsolidator.Invoke();
        }
        else if (players.Find(player => player.Id != PlayerId.Id) is { Id.Length: > 0 } secondary && !await ResolveConflict(secondary, associations))
        {
            return;
        }
        else if (credentials.FindAll(credential => IsStrangers(credential, associations)) is { Count: > 0 } accounts)
        {
            await SendRecord();
            await BecomeNewPlayer(accounts);
        }

        PlayerOfDevice.Keep(PlayerId);
        Rebind(credentials, associations);
    }

    // The identifiers stay out of the log: each of them buys the player's credential.
    private static string TypesOf(List<CredentialWithType> credentials) => string.Join(',', credentials.Select(credential => credential.Type));

    /// <summary>Whether the player has signed in with it, and can sign out.</summary>
    private static bool IsAccount(PlayerCredentialType type) =>
        type is PlayerCredentialType.AppleId or PlayerCredentialType.GoogleId or PlayerCredentialType.FacebookId;

    private static string KeyOf(PlayerCredentialType account) => $"PlayerAccount_{account}";

    /// <summary>The player to whom such an account has last led, and a digest of its name: here or, before that, in another of the games.</summary>
    private static string LastSealOf(PlayerCredentialType account) =>
        Preferences.GetText(KeyOf(account)) is { Length: > 0 } own ? own : Preferences.GetChoice(KeyOf(account));

    public static bool WasUsedOnDevice(PlayerCredentialType account) => LastSealOf(account).Length > 0;

    /// <summary>
    /// A name that nobody has used yet, where another one of that kind has led to a player: somebody else sits here now. Whoever is
    /// still signed in with a second account only takes one more name.
    /// </summary>
    private static bool IsStrangers(CredentialWithType credential, List<PlayerCredentialAssociation> associations) =>
        IsAccount(credential.Type)
        && LastSealOf(credential.Type) is { Length: > 0 } last && !last.EndsWith(credential.Id.GetMD5(), StringComparison.Ordinal)
        && !associations.Exists(association => IsAccount(association.CredentialType));

    private void SignOut(PlayerCredentialType account)
    {
        switch (account)
        {
            case PlayerCredentialType.AppleId: GetDependency<IAppleIdAuthLogin>().SignOut(); break;
            case PlayerCredentialType.GoogleId: GetDependency<IGoogleAuth>().SignOut(); break;
            case PlayerCredentialType.FacebookId: GetDependency<IFacebookAuthLogin>().SignOut(); break;
        }
    }

    private async Task RefreshUntilThereIsAPlayer()
    {
        var retrying = new RequestRetryingTimeProvider(TimeSpan.FromSeconds(3), TimeSpan.FromMinutes(5));
        while (PlayerId.Id.IsNullOrEmpty())
        {
            try
            {
                await RefreshAsync();
            }
            catch (Exception failure) when (failure is WebRequestException or FormatException)
            {
                var message = $"There is no player yet: {failure.Message}";
                if (failure is WebRequestException { IsConnectionError: true }) OVL.Warning(message);
                else OVL.Error(message);
            }

            retrying.OnFailure();
            if (PlayerId.Id.IsNullOrEmpty()) await Async.Delay((float)retrying.GetDelayBeforeNextRequest().TotalSeconds);
        }
    }

    /// <returns>Whether the credentials may move to the chosen player.</returns>
    private async Task<bool> ResolveConflict(PlayerAuthorizationId secondary, List<PlayerCredentialAssociation> associations)
    {
        OVL.Debug("Secondary player account detected: " + secondary.Id);
        using var resolver = UsingObjectScope(CreateUseCase<IPlayerAccountConflictResolver>);
        var isSignIn = associations.TrueForAll(association => association.AuthorizationId.Id != secondary.Id || IsAccount(association.CredentialType));
        // The present player has a name, too, and finds everything again under it. A save that is just being answered may be in the way once.
        var isKept = isSignIn && HasName && (await SendRecord() || await SendRecord());
        var chosen = await Async.WaitFor(resolver.ChoosePlayerId(PlayerId, secondary, canRefuse: isSignIn, isKept));
        OVL.Debug("Player conflict resolved, chosen player id: " + chosen.Id);
        if (chosen.Id == secondary.Id)
        {
            await SendRecord();
            Become(secondary, "Switched to player: ");
        }

        return resolver.HasReadNewPlayer;
    }

    /// <summary>Whoever has played here so far may come back, and the cloud does not know of the last minute yet.</summary>
    /// <returns>Whether the cloud has it now.</returns>
    private async Task<bool> SendRecord()
    {
        var records = GetDependency<IPlayerDataManager>();
        using var storage = GetDependency<IOrvaneCloudStorageFactory>().CreateOrvaneCloudStorage(PlayerId);
        var version = storage.CurrentSaveVersion;
        var lastSave = records.PlayerData.CloudSaveID;
        records.PlayerData.CloudSaveID = Guid.NewGuid().ToString();
        await Async.WaitFor(records.SaveLocalDataLater());
        var record = await Async.WaitFor(records.GetLocalDataLater());
        // Over what another device has sent, and nobody has merged yet, no record may go: neither now nor later.
        if (UnmergedCloudRecord.Find() is not null || storage.CurrentSaveVersion != version) return false;

        var result = await Async.WaitFor(storage.Save(record));
        // What this device has just sent itself is no news: the next try goes over it.
        string[] ownSaves = [lastSave, records.PlayerData.CloudSaveID];
        if (result.ConflictData is { } inCloud && !ownSaves.Contains(PlayerData.SaveIdOf(inCloud.newData))) storage.ForgetVersion();
        return result.Status == OrvaneCloudSaveStatus.SUCCESS;
    }

    private void Become(PlayerAuthorizationId player, string news)
    {
        // Where people take turns, whoever has played here so far may come back.
        if (PlayerId.Id.HasValue() && PlayerBoards.AreApart)
        {
            PlayerBoards.Part(PlayerId.Id, player.Id, new LastStoredVersionAndDataProvider(player.Id).GetData());
            if (PreferredRecord.Find(player.Id) is { FinishedArts: < 0 }) PlayerBoards.Inherit(player.Id);
        }

        _playerIdPrefs.Value = player.Id;
        _playerCredentialPrefs.Value = player.CredentialToken;
        OVL.Debug(news + player.Id);
        OnPlayerAccountChanged.Invoke();
    }

    private void Rebind(List<CredentialWithType> credentials, List<PlayerCredentialAssociation> associations)
    {
        var player = PlayerId;
        // A name stays that of its player: whoever else is signed in leaves.
        foreach (var other in associations.Where(association => IsAccount(association.CredentialType) && association.AuthorizationId.Id != player.Id))
        {
            credentials.RemoveAll(credential => credential.Type == other.CredentialType);
            SignOut(other.CredentialType);
        }

        if (associations.TrueForAll(association => association.AuthorizationId.Id == player.Id)
            && credentials.TrueForAll(credential => associations.Exists(association => association.CredentialType == credential.Type)))
        {
            NoteAccounts(credentials);
            return;
        }

        OVL.Debug($"Updating player credentials for Player {player.Id} : {TypesOf(credentials)}");
        binding = Bind(credentials, player);
    }

    private async Task Bind(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        if (await Async.WaitFor(_playerCredentialsBinder.UpdatePlayerIds(credentials, player))) NoteAccounts(credentials);
        // Another backend has made this player, or this one with keys that it has lost: nobody can be that player here any more.
        else if (await Async.WaitFor(_playerCredentialsBinder.IsRefused(player))) await BecomeNewPlayer(credentials);
    }

    private void NoteAccounts(List<CredentialWithType> credentials)
    {
        foreach (var account in credentials.Where(credential => IsAccount(credential.Type)))
            Preferences.SetChoice(KeyOf(account.Type), $"{PlayerId.Id} {account.Id.GetMD5()}");
    }

    /// <summary>The record stays, and is the new player's from now on.</summary>
    private async Task BecomeNewPlayer(List<CredentialWithType> credentials)
    {
        var successor = await Async.WaitFor(_playerCredentialsBinder.CreatePlayer(credentials));
        PreferredRecord.Neither(successor.Id).Keep();
        Become(successor, "Created new player: ");
    }
}
