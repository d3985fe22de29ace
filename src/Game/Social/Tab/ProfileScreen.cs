using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>The player's own name and avatar, at the top of the tab.</summary>
public interface ISocialProfileScreenController : IDisposable
{
    OrvaneEventSource OnProfileChangeRequested { get; set; }
    void ChangeActiveState(bool isActive);
}

public interface ISocialProfileScreenView : IDisposable
{
    OrvaneEventSource OnChangeProfileButtonClicked { get; set; }

    void Setup();
    void SetActiveState(bool isActive);
    void SetProfileName(string name);
    void SetProfileAvatar(Sprite? sprite);
}

public sealed class ProfileScreenController : OrvaneObject, ISocialProfileScreenController
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [AutoDispose] private OrvaneResource<Sprite>? _avatar;
    private readonly ISocialProfileScreenView _view;

    public ProfileScreenController(ISocialProfileScreenView view)
    {
        _view = view;
        view.SetActiveState(false);
        view.Setup();
        RefreshProfileData();
        view.OnChangeProfileButtonClicked += CreateHandler(OnProfileChangeRequested);
        _playerProfile.OnProfileUpdated += CreateHandler(RefreshProfileData);
    }

    public OrvaneEventSource OnProfileChangeRequested { get; set; } = new();

    public void ChangeActiveState(bool isActive) => _view.SetActiveState(isActive);

    private void RefreshProfileData()
    {
        if (!_playerProfile.IsReady()) return;

        _avatar?.Dispose();
        _view.SetProfileName(_playerProfile.GetName());
        _avatar = UsingObjectScope(() => _avatarsProvider.GetAvatar(_playerProfile.GetAvatarId()));
        _view.SetProfileAvatar(_avatar.Resource);
    }
}

public sealed class SocialProfileScreenView : OrvaneSceneObject, ISocialProfileScreenView
{
    [Field] private Text profileName = null!;
    [Field] private Image avatar = null!;
    [Field] private Button changeProfileButton = null!;

    public OrvaneEventSource OnChangeProfileButtonClicked { get; set; } = new();

    [Field] public Image Background { get; private set; } = null!;

    public void Setup() => changeProfileButton.Clicked.AddListener(() => OnChangeProfileButtonClicked.Invoke());

    public void SetActiveState(bool isActive) => SocialScreens.Show(this, isActive);

    public void SetProfileName(string name) => profileName.Content = name;

    public void SetProfileAvatar(Sprite? sprite) => avatar.Sprite = sprite;

    protected override void OnDispose()
    {
        if (this != null) Node.SafeDestroy();
        base.OnDispose();
    }
}
