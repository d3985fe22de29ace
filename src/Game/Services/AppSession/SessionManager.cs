using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Counts the player's sessions, and tells the <see cref="SessionActions"/> when the player comes and goes.</summary>
public class SessionManager : OrvaneSceneObject
{
    private const int SESSION_TIMEOUT_IN_MINUTES = 30;
    private const string FocusState = "Focus_State";
    private const string SessionNumber_KEY = "SessionNumber_KEY";
    private const string LastDateTime_KEY = "LastDateTime_KEY";

    [Inject] private readonly IApplicationEvents _applicationEvents = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private bool initialized;

    public new void Initialize()
    {
        initialized = true;
        _applicationEvents.OnApplicationFocusChanged += CreateHandler<bool>(OnFocusChanged);
        var actions = SessionActions.Instance!;
        actions.HasAppStartChangedSession = Begin("OnAppStart", actions.OnAppStart);
    }

    public int GetCurrentSessionNumber() => Preferences.GetInt(SessionNumber_KEY, 1);

    // An editor is never paused: there the focus stands in for it.
    protected override void OnPause(bool isPaused)
    {
        if (!Device.IsEditor) ChangePause(!isPaused);
    }

    private void OnFocusChanged(bool hasFocus)
    {
        OVL.SetLogCustomKey(FocusState, hasFocus.ToString());
        if (Device.IsEditor && hasFocus) ChangePause(isMaximized: true);
        if (hasFocus)
        {
            OVL.Debug("SessionManager. OnAppFocused");
            SessionActions.Instance!.OnAppFocused.Invoke();
        }

        if (Device.IsEditor && !hasFocus) ChangePause(isMaximized: false);
    }

    private void ChangePause(bool isMaximized)
    {
        if (!initialized) return;

        if (isMaximized)
        {
            Begin("OnAppMaximized", SessionActions.Instance!.OnAppMaximized);
            return;
        }

        SessionActions.Instance!.OnAppMinimized.Invoke();
        KeepTime();
    }

    private bool Begin(string moment, PrioritizedAction<bool> actions)
    {
        var isNewSession = Preferences.Has(LastDateTime_KEY)
            && !_dateProvider.UtcNow.IsWithin(TimeSpan.FromMinutes(SESSION_TIMEOUT_IN_MINUTES), of: DateTimeMethods.GetDateWithOldDateAsDefault(LastDateTime_KEY));
        if (isNewSession) Preferences.SetInt(SessionNumber_KEY, GetCurrentSessionNumber() + 1);

        OVL.Debug($"SessionManager. {moment}. SessionChanged: {isNewSession}");
        actions.Invoke(isNewSession);
        KeepTime();
        return isNewSession;
    }

    private void KeepTime() => Preferences.SetText(LastDateTime_KEY, _dateProvider.UtcNow.IndependentFormat());
}
