using System.Runtime.CompilerServices;
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Social;

/// <inheritdoc cref="ISocialTabComponent"/>
[AutoRegisterComponent]
[LogModule("SocialTabComponent")]
public sealed class SocialTabComponent : OrvaneComponent, ISocialTabComponent, IActivityController
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [AutoDispose] private IManageSocialTabUseCase _manageSocialTabUseCase = null!;
    [AutoDispose] private ISocialProfileScreenController _profileController = null!;
    [AutoDispose] private FriendsScreenController _friendsController = null!;
    [AutoDispose] private ILoadingScreenComponent? _loadingScreenComponent;
    [AutoDispose] private ISocialProfileScreenView _profileView = null!;
    [AutoDispose] private ISocialFriendsView _friendsView = null!;
    [AutoDispose] private ISocialTabView _tabView = null!;
    private Intent? _intent;
    private bool _isActivated;

    public OrvaneEventSource<bool> OnActivityChanged { get; set; } = new();
    public IActivityController ActivityController => this;
    public ISocialProfileScreenController ProfileController => _profileController;
    public ISocialFriendsScreenController FriendsController => _friendsController;
    public IParentingController SocialActionsParentingController => _friendsController;
    public bool IsActive => _isActivated;

    public async Task Initialize(ITabSpawner tabSpawner)
    {
        _tabView = await Async.WaitFor(tabSpawner.SpawnTabView<ISocialTabView>(TabType.Social));
        await Async.WaitFor(GetDependency<ISocialAvatarsProvider>().Preload());
        _friendsView = Spawn<ISocialFriendsView>("Social/SocialFriendsView");
        _friendsView.SetActiveState(false);
        await Async.DelayFrame();
        // On a wide screen the news pass below it.
        _profileView = Spawn<ISocialProfileScreenView>("Social/SocialProfileScreenView");
        _profileView.SetActiveState(false);
        await Async.DelayFrame();
    }

    public void Create() => UsingObjectScope(() =>
    {
        _profileController = new ProfileScreenController(_profileView);
        _friendsController = new FriendsScreenController(_friendsView);
        _manageSocialTabUseCase = CreateUseCase<IManageSocialTabUseCase>();
        _tabView.SetActiveState(false);
        if (_playerProfile.IsReady()) _manageSocialTabUseCase.ManageScreen(this, _isActivated);
        else StartLoading();
    });

    public void Start() => ChangeActiveState(true);
    public void Resume() => ChangeActiveState(true);
    public void Restart() => ChangeActiveState(true);
    public void Pause() => ChangeActiveState(false);
    public void Stop() => ChangeActiveState(false);
    public void Destroy() { }
    public void SetIntent(Intent? intent) => _intent = intent;

    public void RunLoadingScreen()
    {
        if (_loadingScreenComponent is not null)
        {
            OVL.Error("Loading screen already running");
            return;
        }

        _loadingScreenComponent = UsingObjectScope(CreateComponent<ILoadingScreenComponent>);
        _loadingScreenComponent.Create(_tabView.MainView, withTransparent: true);
    }

    public void HideLoadingScreen()
    {
        _loadingScreenComponent?.Dispose();
        _loadingScreenComponent = null;
    }

    private T Spawn<T>(string template) where T : class => UsingObjectScope(() => Assets.Need<Template>(template).Instantiate<T>(_tabView.ContentContainer));

    private void StartLoading()
    {
        RunLoadingScreen();
        GetDependency<ISocialRefreshRequest>().RequestRefresh(force: true);
        _playerProfile.OnProfileUpdated += CreateHandler(FinalizeLoading);
        // The offline fake answers within the request.
        if (_playerProfile.IsReady()) FinalizeLoading();
    }

    // The flow comes last: it may need the loading screen at once, for an opened notification.
    private void FinalizeLoading()
    {
        HideLoadingScreen();
        UpdateControllersActiveState();
        UsingObjectScope(() => _manageSocialTabUseCase.ManageScreen(this, _isActivated));
    }

    private void ChangeActiveState(bool isActive, [CallerMemberName] string step = "")
    {
        OVL.Debug("", step);
        var hasChanged = _isActivated != isActive;
        _isActivated = isActive;
        UpdateControllersActiveState();
        if (hasChanged) OnActivityChanged.Invoke(isActive);
    }

    private void UpdateControllersActiveState()
    {
        var isReady = _playerProfile.IsReady();
        _tabView.SetActiveState(_isActivated);
        _tabView.SetWaiting(_isActivated && !isReady);
        _profileController?.ChangeActiveState(_isActivated && isReady);
        _friendsController?.ChangeActiveState(_isActivated && isReady);
    }
}
