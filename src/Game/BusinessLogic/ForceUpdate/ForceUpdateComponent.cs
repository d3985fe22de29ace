using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface IForceUpdatePopupComponent : IDisposable
{
    /// <summary>Ends when the popup closes; its update button leaves it open.</summary>
    /// <param name="iosAppId">The application's name in the other platform's store.</param>
    Task ShowForceUpdatePopupAsync(bool isForced, string? iosAppId, Action onUpdateClicked);
}

[AutoRegisterComponent]
public sealed class ForceUpdateComponent : OrvaneComponent, IForceUpdatePopupComponent
{
    [Inject] private readonly IViewPopupProvider viewPopupProvider = null!;
    [Inject] private readonly IControllersProvider controllersProvider = null!;

    public async Task ShowForceUpdatePopupAsync(bool isForced, string? iosAppId, Action onUpdateClicked)
    {
        if (viewPopupProvider.GetPopupSync<IForceUpdatePopupView>() is not { } view) return;

        var closed = new AsyncTrigger();
        using var controller = UsingObjectScope(controllersProvider.Create<IForceUpdatePopupController>);
        controller.OnClosePopup += CreateHandler(closed.Invoke);
        controller.OnUpdateAppClicked += CreateHandler(() =>
        {
            OpenStorePage();
            onUpdateClicked();
        });
        controller.Initialize(view, isForced);
        await Async.WaitFor(closed);
    }

    private void OpenStorePage()
    {
        using var applications = CreateUseCase<IApplicationInfoProvider>();
        if (applications.GetCurrentApplicationInfo().TryGetValue(out var own)) GetDependency<IAppOpener>().OpenStore(own, "ForceUpdate");
    }
}

public interface IForceUpdatePopupController : IDisposable
{
    OrvaneEventSource OnClosePopup { get; set; }
    OrvaneEventSource OnUpdateAppClicked { get; set; }

    void Initialize(IForceUpdatePopupView view, bool isForced);
}

[AutoRegisterController]
public sealed class ForceUpdateControllerPopup : OrvaneController, IForceUpdatePopupController
{
    public OrvaneEventSource OnClosePopup { get; set; } = new();
    public OrvaneEventSource OnUpdateAppClicked { get; set; } = new();

    public void Initialize(IForceUpdatePopupView view, bool isForced)
    {
        view.OnCloseView += CreateHandler(OnClosePopup);
        view.OnUpdateAppClicked += CreateHandler(OnUpdateAppClicked);
        view.Initialize(isForced);
    }
}
