using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Social;

/// <summary>Lets the player choose a name and an avatar, for as long as this lives. It changes nothing itself.</summary>
public interface ISocialChangeProfileComponent : IDisposable
{
    ISocialChangeProfileController Controller { get; }
}

public interface ISocialChangeProfileController : IDisposable
{
    string SelectedName { get; }
    string SelectedAvatarId { get; }

    /// <summary>True when the player has confirmed.</summary>
    Task<bool> Run(IChangeProfileNameUseCase changeProfileNameInfo);
}

[AutoRegisterComponent]
public sealed class SocialSocialChangeProfilePopupComponent : OrvaneComponent, ISocialChangeProfileComponent
{
    private readonly IChangeProfilePopupView view = SocialPopupView.Open<IChangeProfilePopupView>();

    public SocialSocialChangeProfilePopupComponent() => Controller = new SocialChangeProfilePopupController(view);

    [AutoDispose] public ISocialChangeProfileController Controller { get; }

    protected override void OnDispose()
    {
        view.Close();
        base.OnDispose();
    }
}

public sealed class SocialChangeProfilePopupController : OrvaneObject, ISocialChangeProfileController
{
    private const float HeightOfName = 92;
    private const float HeightWithRules = 232;
    private const float GrowSeconds = 0.3f;

    // Every name is too short while it is being typed.
    private const float SecondsBeforeRules = 0.5f;

    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [AutoDispose] private readonly List<OrvaneResource<Sprite>> _avatarsResources = [];
    private readonly IChangeProfilePopupView _popupView;
    private readonly AsyncTrigger<bool> _closeTrigger = new();
    private IChangeProfileNameUseCase _changeProfileNameInfo = null!;
    private Tween? _layoutAnimationTween;
    private bool? _previousShouldShowState;

    public SocialChangeProfilePopupController(IChangeProfilePopupView popupView)
    {
        _popupView = popupView;
        var current = _playerProfile.GetAvatarId();
        popupView.Initialize(_playerProfile.GetName(), current, TakeAvatars(current));
        popupView.OnOkButton += CreateHandler(() => _closeTrigger.Invoke(true));
        popupView.OnCanceled += CreateHandler(() => _closeTrigger.Invoke(false));
        popupView.OnNameChanging += CreateHandler<string>(ShowRequirements);
        popupView.OnNameChanged += CreateHandler<string>(RequestName);
    }

    public string SelectedName => _popupView.SelectedName;
    public string SelectedAvatarId => _popupView.SelectedAvatarId;

    public Task<bool> Run(IChangeProfileNameUseCase changeProfileNameInfo)
    {
        _changeProfileNameInfo = changeProfileNameInfo;
        return Async.WaitFor(_closeTrigger);
    }

    protected override void OnDispose()
    {
        _layoutAnimationTween?.Kill();
        base.OnDispose();
    }

    /// <summary>The current one first; the default one only for a player who still has it.</summary>
    private List<(string Id, Sprite? Picture)> TakeAvatars(string current)
    {
        var ids = _avatarsProvider.GetAllAvatarsIds().Where(id => id == current || id != _avatarsProvider.GetDefaultAvatarId()).ToList();
        if (ids.Remove(current)) ids.Insert(0, current);
        else OVL.Error($"Cannot find avatar id '{current}' among those of this version");

        _avatarsResources.AddRange(ids.Select(_avatarsProvider.GetAvatar));
        return [.. ids.Zip(_avatarsResources, (id, avatar) => (id, avatar.Resource))];
    }

    // A wrong name stays beside its rules: whoever confirms it must not find the old one instead.
    private void RequestName(string text)
    {
        if (!IsRefused(text)) _popupView.SetName(text.Length > 0 ? text : _playerProfile.GetName());
    }

    private bool IsRefused(string name) => name.Length > 0 && !_changeProfileNameInfo.IsValid(name.Trim());

    private void ShowRequirements(string name)
    {
        var show = IsRefused(name);
        if (_previousShouldShowState == show) return;

        _popupView.AllowOk(!show);
        _previousShouldShowState = show;
        _layoutAnimationTween?.Kill();
        if (!show) _popupView.ChangeRequirementsInfoState(false);
        _layoutAnimationTween = _popupView.ChangeNameLayoutHolder.TweenPreferredHeight(show ? HeightWithRules : HeightOfName, GrowSeconds)
            .Ease(Easing.OutQuad)
            .Delay(show ? SecondsBeforeRules : 0)
            .OnEnd(() => _popupView.ChangeRequirementsInfoState(show));
    }
}
