namespace Orvane.Library;

public interface IIsNewUserProvider
{
    /// <summary>For the first two minutes after the installation.</summary>
    bool IsNewUser { get; }
}

public interface IUserIdProvider
{
    OrvaneEventSource OnUserIdChanged { get; set; }

    /// <summary>The id of the player's record, or what stands for it until the record is there.</summary>
    string GetUserId();
}

public interface IUserIdPersistence
{
    void Set(string userId);
}

public interface IUserIdUpdater
{
    void UpdateUserId(string userId);
}

public class UserStateProvider(IClock clock, IInstallTimeProvider installTimeProvider)
    : OrvaneObject, IIsNewUserProvider, IUserIdProvider, IUserIdPersistence, IUserIdUpdater
{
    private static readonly TimeSpan TimeOfBeingNew = TimeSpan.FromMinutes(2);

    private readonly IClock _clock = clock;
    private readonly IInstallTimeProvider _installTimeProvider = installTimeProvider;
    private readonly UserIDPersistence _userIDPersistence = new();
    private string? _cloudUserId;
    private bool _isPlayerDataReady;

    public OrvaneEventSource OnUserIdChanged { get; set; } = new();

    public bool IsNewUser =>
        !_installTimeProvider.HasInstallTime || _clock.UtcTime.IsWithin(TimeOfBeingNew, of: _installTimeProvider.InstallTimeUtc);

    public string GetUserId()
    {
        if (_isPlayerDataReady) return _cloudUserId!;

        var userId = _userIDPersistence.UserId;
        return userId != _userIDPersistence.GetDefaultValue() ? userId : new DeviceMethods().GetDeviceID();
    }

    public void Set(string userId) => _userIDPersistence.Set(userId);

    public void UpdateUserId(string userId)
    {
        _isPlayerDataReady = true;
        if (userId == _cloudUserId) return;

        _cloudUserId = userId;
        if (userId.Length > 0) Set(userId);
        OnUserIdChanged.Invoke();
    }
}

public class UserStateProviderService : OrvaneService<UserStateProvider>
{
    public override Type[] Interfaces { get; } =
        [typeof(IIsNewUserProvider), typeof(IUserIdProvider), typeof(IUserIdPersistence), typeof(IUserIdUpdater)];

    protected override void OnStart()
    {
        var installTimeProvider = GetDependency<IInstallTimeProvider>();
        Service = new UserStateProvider(GetDependency<IClock>(), installTimeProvider);
    }
}
