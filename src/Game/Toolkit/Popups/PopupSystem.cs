/*
 * Takes in popup requests and keeps the record of what opened and closed. On-demand requests go to
 * OnDemandPopupsManager or straight to the spawner; requests for a moment are queued in
 * PopupInMomentDisplayReqestManager, which later reports back through the two SendMessage methods.
 * Both ways raise a spawned and a closed event, set the crash report key and note the time in
 * lastClosed, which HasBeenQuiet reads. The constructor gives both managers their spawners, so
 * neither can show a popup before this object exists.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IPopupSystem"/>
public sealed class PopupSystem : OrvaneObject, IPopupSystem
{
    /// <summary>Crash reports name the popup that was open.</summary>
    private const string ActivePopup = "Active_Popup";

    private const double SecondsOfQuiet = 60;

    private readonly IPopupSpawner _spawnerFactory;
    private readonly OnDemandPopupsManager _onDemandPopupsManager;
    private readonly PopupInMomentDisplayReqestManager _popupInMomentDisplayRequestManager;
    /// <summary>
    /// Before the first close the time since then counts as infinite, so HasBeenQuiet does not hold
    /// back the first minute.
    /// </summary>
    private double lastClosed = double.NegativeInfinity;

    public PopupSystem(
        IPopupSpawner spawnerFactory,
        PopupSpawner templateSpawner,
        OnDemandPopupsManager onDemandPopupsManager,
        PopupInMomentDisplayReqestManager popupInMomentDisplayRequestManager)
    {
        _spawnerFactory = spawnerFactory;
        _onDemandPopupsManager = onDemandPopupsManager;
        _popupInMomentDisplayRequestManager = popupInMomentDisplayRequestManager;
        _onDemandPopupsManager.SetSpawner(spawnerFactory);
        // Popups of a moment go past spawnerFactory to this spawner, whose SpawnPopup also takes
        // an onSpawned callback.
        _popupInMomentDisplayRequestManager.SetSpawner(templateSpawner);
    }

    public OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentSpawned { get; set; } = new();
    public OrvaneEventSource<PopupMomentType, PopupType> OnPopupInMomentClosed { get; set; } = new();
    public OrvaneEventSource<PopupType> OnPopupOnDemandSpawned { get; set; } = new();
    public OrvaneEventSource OnPopupOnDemandClosed { get; set; } = new();

    /// <summary>
    /// With the last close at second 100 this turns true at 160, provided no popup is open then.
    /// Unscaled time keeps the minute independent of the game's time scale.
    /// </summary>
    public bool HasBeenQuiet => !IsAnyPopupActive() && GameTime.UnscaledNow - lastClosed >= SecondsOfQuiet;

    public void SetFader(Fader fader) => _spawnerFactory.Initialize(fader);

    // Popups are made inside the call, so there is nothing to wait for.
    public Task<UIPopup?> SpawnOnDemandAsync(PopupType popupType)
    {
        // Filled by the callback before DisplayPopupOnDemand returns. It stays null when the type
        // is refused, the popup cannot be made, or it is not a UIPopup.
        UIPopup? spawned = null;
        DisplayPopupOnDemand(popupType, popup => spawned = popup, null);
        return Task.FromResult(spawned);
    }

    public async Task<T?> SpawnOnDemandAsync<T>(PopupType popupType) where T : class =>
        await SpawnOnDemandAsync(popupType) as T;

    /// <summary>
    /// Asks the spawner directly, so onDemandAllowedPopups is not consulted, and popups that are
    /// not a UIPopup can be returned as well.
    /// </summary>
    public T? SpawnOnDemand<T>(PopupType popupType, Action? onClosed) where T : class
    {
        AnnounceOnDemand(popupType);
        var closed = TellClosed(onClosed);
        var popup = _spawnerFactory.SpawnPopup(popupType, closed);
        if (popup != null) return popup.Get<T>();

        // With no popup there is nobody else to report a close, so it is done here: the
        // announcement above gets its counterpart and the caller its onClosed.
        closed();
        return null;
    }

    public void DisplayPopupOnDemand(PopupType popupType, Action<UIPopup?>? onSpawned, Action? onClosed)
    {
        AnnounceOnDemand(popupType);
        // The announcement above comes before the manager checks its list; a refused type is
        // therefore announced and then reported closed through TellClosed.
        _onDemandPopupsManager.DisplayPopupOnDemand(popupType, onSpawned, TellClosed(onClosed));
        OVL.Debug($"PopupSystem. DisplayPopupOnDemand. PopupType: {popupType}");
    }

    /// <summary>Ends when the popup has closed, and gives it then.</summary>
    public async Task<T?> DisplayOnDemandAsync<T>(PopupType popupType, Action<UIPopup?>? onSpawned) where T : class
    {
        // Shared by the two callbacks: the first stores the popup, the second reads it at the
        // close. After a refusal only the second runs, and the result is null.
        UIPopup? spawned = null;
        var closed = new AsyncTrigger<T?>();
        DisplayPopupOnDemand(popupType, popup => onSpawned?.Invoke(spawned = popup), () => closed.Invoke(spawned as T));
        return await Async.WaitFor(closed);
    }

    public void TryDisplayPopupInMoment(
        PopupType popupType, PopupMomentType popupMomentType, Action<UIPopup>? onSpawned, Action? onNotSpawned, Action? onClosed)
    {
        // Coming back to the application must not put one popup upon another.
        if (popupMomentType == PopupMomentType.OnAppFocus && IsAnyPopupActive())
        {
            OVL.Debug($"PopupSystem. TryDisplayPopupInMoment. Moment: {popupMomentType} PopupType: {popupType} has been SKIPPED due to active popup!");
            return;
        }

        _popupInMomentDisplayRequestManager.AddNewReqest(popupType, popupMomentType, onSpawned, onNotSpawned, onClosed);
        OVL.Debug($"PopupSystem. TryDisplayPopupInMoment. Moment: {popupMomentType} PopupType: {popupType}");
    }

    public void TryDisplayPopupInMomentOrOnDemand(
        PopupType popupType, PopupMomentType? popupMomentType, Action<UIPopup?>? onSpawned, Action? onNotSpawned, Action? onClosed)
    {
        // Without a moment the popup opens at once and onNotSpawned is not used; a failure then
        // reaches the caller through onClosed.
        if (popupMomentType is { } moment) TryDisplayPopupInMoment(popupType, moment, onSpawned, onNotSpawned, onClosed);
        else DisplayPopupOnDemand(popupType, onSpawned, onClosed);
    }

    public bool IsAnyPopupActive() => _spawnerFactory.IsAnyPopupActive();

    public List<PopupType> GetActivePopups() => _spawnerFactory.GetActivePopups();

    public void PopupInMomentSpawnedSendMessage(PopupMomentType popupMomentType, PopupType popupType)
    {
        OnPopupInMomentSpawned.Invoke(popupMomentType, popupType);
        OVL.SetLogCustomKey(ActivePopup, popupType.ToString());
    }

    public void PopupInMomentClosedSendMessage(PopupMomentType popupMomentType, PopupType popupType)
    {
        OnPopupInMomentClosed.Invoke(popupMomentType, popupType);
        NoteClosed();
    }

    /// <summary>
    /// Called before the popup is made, so a crash while making it is already reported under its
    /// name.
    /// </summary>
    private void AnnounceOnDemand(PopupType popupType)
    {
        OnPopupOnDemandSpawned.Invoke(popupType);
        OVL.SetLogCustomKey(ActivePopup, popupType.ToString());
    }

    /// <summary>
    /// The caller's onClosed comes last because it may open the next popup. If NoteClosed ran after
    /// it, it would overwrite the crash key that the new popup had just set.
    /// </summary>
    private Action TellClosed(Action? onClosed) => () =>
    {
        OnPopupOnDemandClosed.Invoke();
        NoteClosed();
        onClosed?.Invoke();
    };

    private void NoteClosed()
    {
        lastClosed = GameTime.UnscaledNow;
        OVL.SetLogCustomKey(ActivePopup, "");
    }
}
