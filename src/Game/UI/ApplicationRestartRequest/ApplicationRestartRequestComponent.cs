using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Asks for a restart, after a change that needs one.</summary>
[AutoRegisterComponent]
public sealed class ApplicationRestartRequestComponent : OrvaneComponent, IApplicationRestartRequestComponent
{
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;

    [AutoDispose] private readonly IApplicationRestartRequestController _controller = new ApplicationRestartRequestController();

    public async Task ShowApplicationRestartRequestPopupAsync()
    {
        if (await Async.WaitFor(_viewPopupProvider.GetPopup<IApplicationRestartRequestView>()) is { } view) _controller.Initialize(view);
    }
}

public interface IApplicationRestartRequestController : IDisposable
{
    void Initialize(IApplicationRestartRequestView view);
}

public sealed class ApplicationRestartRequestController : OrvaneController, IApplicationRestartRequestController
{
    public void Initialize(IApplicationRestartRequestView view) => view.OnAutoRestartRequested += CreateHandler(Restart);

    private void Restart()
    {
        using var restart = CreateUseCase<IRestartApplication>();
        restart.Restart();
    }
}

public interface IApplicationRestartRequestView
{
    OrvaneEventSource OnAutoRestartRequested { get; set; }
}

[AutoRegisterPopupView(nameof(PopupType.ApplicationRestartRequestPopup))]
public sealed class ApplicationRestartRequestView : UIPopupView, IApplicationRestartRequestView
{
    public OrvaneEventSource OnAutoRestartRequested { get; set; } = new();

    public void OnRestartButtonClick() => OnAutoRestartRequested.Invoke();
}
