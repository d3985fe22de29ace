namespace Orvane.BusinessLogic;

/// <summary>Asks for an update of the application when the makers say so.</summary>
public interface IForceUpdate : IDisposable
{
    Task TryDisplayForceUpdatePopup();
}

public interface IForceUpdateInfoProvider
{
    [LogEvent("Application", "UpdateApp", "DisplayForceUpdatePopup", ["isForceUpdate"])]
    OrvaneEventSource<bool> OnForceUpdatePopupDisplayed { get; set; }

    [LogEvent("Application", "UpdateApp", "UpdateClicked")]
    OrvaneEventSource OnUpdateClicked { get; set; }

    [LogEvent("Application", "UpdateApp", "ClosePopup")]
    OrvaneEventSource OnForceUpdatePopupClosed { get; set; }
}

/// <inheritdoc cref="IForceUpdate"/>
[AutoRegisterUseCase]
public sealed class ForceUpdate : OrvaneUseCase, IForceUpdate, IForceUpdateInfoProvider
{
    [Inject] private readonly ForceUpdateConfig config;
    [Inject] private readonly IUpdatePopupHelper updatePopupHelper = null!;
    [AutoDispose] private readonly IForceUpdatePopupComponent popup;

    public ForceUpdate() => popup = CreateComponent<IForceUpdatePopupComponent>();

    public OrvaneEventSource<bool> OnForceUpdatePopupDisplayed { get; set; } = new();
    public OrvaneEventSource OnUpdateClicked { get; set; } = new();
    public OrvaneEventSource OnForceUpdatePopupClosed { get; set; } = new();

    public async Task TryDisplayForceUpdatePopup()
    {
        if (config.ActiveState == AppUpdateState.Disabled) return;
        if (!config.IsForceUpdateEnabled && !updatePopupHelper.IsSoftUpdateAvailable()) return;

        OnForceUpdatePopupDisplayed.Invoke(config.IsForceUpdateEnabled);
        await Async.WaitFor(popup.ShowForceUpdatePopupAsync(config.IsForceUpdateEnabled, config.IOSAppId, () => OnUpdateClicked.Invoke()));
        OnForceUpdatePopupClosed.Invoke();
    }
}

public interface IUpdatePopupHelper
{
    /// <summary>True once in a run: an update that can be declined is offered no more often.</summary>
    bool IsSoftUpdateAvailable();
}

public sealed class UpdatePopupHelper : OrvaneObject, IUpdatePopupHelper
{
    private bool _isSoftUpdatePopupShown;

    public bool IsSoftUpdateAvailable()
    {
        if (_isSoftUpdatePopupShown)
        {
            OVL.Info("[UpdatePopupHelper] Soft update popup was already shown");
            return false;
        }

        _isSoftUpdatePopupShown = true;
        return true;
    }
}

[AutoRegister]
public sealed class UpdatePopupService : OrvaneService<UpdatePopupHelper>
{
    public override Type[] Interfaces { get; } = [typeof(IUpdatePopupHelper)];

    protected override void OnStart() => Service = new UpdatePopupHelper();
}
