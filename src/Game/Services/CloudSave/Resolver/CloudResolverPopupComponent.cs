using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>Asks the player which of two records to keep.</summary>
public interface ICloudResolverPopupComponent : IDisposable
{
    /// <summary>Ends only with a choice.</summary>
    /// <param name="canRefuse">The player may choose <see cref="StorageType.Neither"/>.</param>
    Task<StorageType> ShowCloudResolverPopupAsync(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse);
}

/// <inheritdoc cref="ICloudResolverPopupComponent"/>
[AutoRegisterComponent]
public class CloudResolverPopupComponent : OrvaneComponent, ICloudResolverPopupComponent
{
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;
    [Inject] private readonly IControllersProvider _controllersProvider = null!;
    [AutoDispose] private ICloudResolverPopupController? _cloudResolverPopupController;

    private bool CanAsk => GetDependency<IOpenedSceneInfo>().IsApplicationStarted && !GetDependency<ILoadingScreenManager>().IsActive
        && !GetDependency<IPopupsSpawn>().PopupSystem.GetActivePopups().Contains(PopupType.CloudResolverPopup);

    public async Task<StorageType> ShowCloudResolverPopupAsync(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse)
    {
        // A change of scene may sweep the popup away: then the question is asked again.
        while (true)
        {
            await Async.WaitUntil(() => CanAsk);
            var ended = new AsyncTrigger<StorageType?>();
            var view = await Async.WaitFor(_viewPopupProvider.GetPopup<ICloudResolverView>())
                ?? throw new InvalidOperationException("The choice between two records could not be opened.");
            _cloudResolverPopupController = UsingObjectScope(_controllersProvider.Create<ICloudResolverPopupController>);
            _cloudResolverPopupController.OnSelectedStorageType += CreateHandler<StorageType>(side => ended.Invoke(side));
            _cloudResolverPopupController.OnClosePopup += CreateHandler(() => ended.Invoke(null));
            _cloudResolverPopupController.Initialize(view, localData, cloudData, enableAdditionalInfo, canRefuse);

            var choice = await Async.WaitFor(ended);
            _cloudResolverPopupController.Dispose();
            _cloudResolverPopupController = null;
            if (choice is { } chosen) return chosen;

            await Async.DelayFrame();
        }
    }
}

public interface ICloudResolverPopupController : IDisposable
{
    /// <summary>The popup is gone, with or without a choice.</summary>
    OrvaneEventSource OnClosePopup { get; set; }

    OrvaneEventSource<StorageType> OnSelectedStorageType { get; set; }

    void Initialize(ICloudResolverView view, SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse);
}

/// <inheritdoc cref="ICloudResolverPopupController"/>
[AutoRegisterController]
public class CloudResolverPopupController : OrvaneController, ICloudResolverPopupController
{
    public OrvaneEventSource OnClosePopup { get; set; } = new();
    public OrvaneEventSource<StorageType> OnSelectedStorageType { get; set; } = new();

    public void Initialize(ICloudResolverView view, SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse)
    {
        view.OnSelectedStorageType += CreateHandler(OnSelectedStorageType);
        view.OnClosed += CreateHandler(OnClosePopup);
        view.Initialize(localData, cloudData, enableAdditionalInfo, canRefuse);
    }
}
