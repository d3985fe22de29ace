/*
 * Guards the way to the debug console. Initialize reads whether the console is allowed and whether
 * this user once entered the PIN, and then may show the floating panel. The panel's button leads
 * to OpenConsoleOrPin, which picks the pages or the PIN pad, and a right PIN comes back through
 * OnCorrectPinEntered, which sets the flags tested later. The canvas is made when first needed,
 * kept in one field, and removed on a session restart or on disposal.
 */
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Decides who gets to the debug console, and makes it only for them.</summary>
[LifetimeScope(LifetimeScope.Application)]
public sealed class DebugConsoleManager : Singleton<DebugConsoleManager>
{
    /// <summary>A path, so that a player's start never reads the console's templates.</summary>
    [Field] private string consoleCanvasTemplate = "";

    /// <summary>Of the preference that tells for which user the PIN was once entered.</summary>
    [Field] private string keyName = "";

    private DebugConsoleCanvas? _consoleCanvas;
    private IUserIdProvider _userIdProvider = null!;
    private IPlayerDataManager _playerDataManager = null!;
    private bool _wasSequenceEntered;
    /// <summary>
    /// Lives in memory only, so a new run asks for the PIN again unless full mode is active. It
    /// survives RestartSession, because Initialize does not clear it.
    /// </summary>
    private bool _wasPinEntered;
    private bool _isDebugConsoleEnable;

    [LogEvent("Other", "DebugConsole", "PinEntered")]
    public OrvaneEventSource OnPinEntered { get; set; } = new();

    /// <summary>
    /// Runs again after a session restart, to fetch the services anew. The user id must be there
    /// before the stored one is checked, and that check must come before the panel is tried.
    /// </summary>
    public new void Initialize()
    {
        _userIdProvider = GetDependency<IUserIdProvider>();
        _playerDataManager = GetDependency<IPlayerDataManager>();
        _isDebugConsoleEnable = GetConfig<DeveloperModeServiceConfig>().IsDebugConsoleEnable;
        CheckIfSequenceWasEverEntered();
        TryShowConsolePanel(isAppStart: true);
    }

    public bool IsConsoleAllowed() => _isDebugConsoleEnable || Device.IsEditor || Device.IsDeveloper;

    public bool WasSequencerEverEntered() => _wasSequenceEntered;

    /// <summary>
    /// The stored id must match the current user, so a PIN entered for another user does not count.
    /// Once true, the flag stays true, and without a stored value nothing is decrypted.
    /// </summary>
    public void CheckIfSequenceWasEverEntered() =>
        _wasSequenceEntered |= Preferences.Has(keyName) && new SimpleAes().Decrypt(Preferences.GetText(keyName)) == _userIdProvider.GetUserId();

    public void TryShowConsolePanel(bool isAppStart)
    {
        if (!IsConsoleAllowed()) return;

        var isHalfMode = DeveloperMode.Instance!.IsHalfModeActive();
        if (!isHalfMode && !_wasSequenceEntered) return;

        TrySpawnConsole();
        // Half mode gets the panel even if no PIN was ever entered. Without it, a user known from
        // an earlier PIN sees the panel at the start, and goes straight to the pages or the pad on
        // a later call.
        if (isHalfMode || isAppStart) _consoleCanvas!.ShowPanel();
        else OpenConsoleOrPin();
    }

    public void TrySpawnConsole()
    {
        if (_consoleCanvas is not null || !IsConsoleAllowed()) return;

        UsingObjectScope(() =>
        {
            _consoleCanvas = Assets.Need<Template>(consoleCanvasTemplate).Instantiate<DebugConsoleCanvas>(Node);
            _consoleCanvas.Initialize(_playerDataManager);
        });
    }

    public void OpenConsoleOrPin()
    {
        if (!IsConsoleAllowed()) return;

        TrySpawnConsole();
        if (_wasPinEntered || DeveloperMode.Instance!.IsFullModeActive()) _consoleCanvas!.ShowConsole();
        else _consoleCanvas!.ShowPin();
    }

    public void OnCorrectPinEntered()
    {
        // Stored encrypted with the user's id, which is what CheckIfSequenceWasEverEntered
        // compares at the next start.
        Preferences.SetText(keyName, new SimpleAes().Encrypt(_userIdProvider.GetUserId()));
        _wasSequenceEntered = _wasPinEntered = true;
        DeveloperMode.Instance!.Authenticate();
        OnPinEntered.Invoke();
    }

    /// <summary>The pages hold services of the session, so the next session gets a new canvas.</summary>
    public void RestartSession() => Async.Run(async () =>
    {
        var session = ApplicationRunner.Running!.ApplicationScope.SessionScope!;
        // The canvas goes before the session stops, so its pages are disposed before the services
        // they hold are stopped.
        RemoveConsole();
        await Async.DelayFrame();
        await Async.WaitFor(session.Stop());
        await Async.WaitFor(session.Start());
        // Comes before Initialize, since TryShowConsolePanel asks DeveloperMode for its state.
        if (_wasPinEntered) DeveloperMode.Instance!.Authenticate();
        Initialize();
    });

    protected override void OnDispose()
    {
        RemoveConsole();
        base.OnDispose();
    }

    private void RemoveConsole()
    {
        if (_consoleCanvas != null)
        {
            _consoleCanvas.Node.SetActive(false);
            // Pages that are not selected are inactive, and would be left undisposed without
            // includeInactive.
            foreach (var part in _consoleCanvas.Node.GetAllInChildren<OrvaneSceneObject>(includeInactive: true)) part.Dispose();
            Destroy(_consoleCanvas.Node);
        }
        // TrySpawnConsole builds a new canvas only when this field is null.
        _consoleCanvas = null;
    }
}
