using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>Two records side by side, and a confirmation for the one that is to stay.</summary>
public interface ICloudResolverView
{
    OrvaneEventSource<StorageType> OnSelectedStorageType { get; set; }

    OrvaneEventSource OnClosed { get; set; }

    void Initialize(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse);
}

/// <inheritdoc cref="ICloudResolverView"/>
[AutoRegisterPopupView(nameof(PopupType.CloudResolverPopup))]
public sealed class CloudResolverView : UIPopupView, ICloudResolverView
{
    [Field] private UISaveDataView _localSaveDataView = null!;
    [Field] private UISaveDataView _cloudSaveDataView = null!;
    [Field] private ConfirmSaveDataView _confirmSaveDataView = null!;
    [Field] private Button refuseButton = null!;

    private bool _enableAdditionalInfo;
    private ILocalizationProvider _localizationProvider = null!;

    public OrvaneEventSource<StorageType> OnSelectedStorageType { get; set; } = new();
    public OrvaneEventSource OnClosed { get; set; } = new();

    public void Initialize(SaveData localData, SaveData cloudData, bool enableAdditionalInfo, bool canRefuse)
    {
        _enableAdditionalInfo = enableAdditionalInfo;
        _localizationProvider = GetDependency<ILocalizationProvider>();
        UIPopup.OnFullyClosedPopup += CreateHandler(OnClosed);
        _confirmSaveDataView.OnSaveDataConfirmed += CreateHandler<StorageType>(Choose);
        refuseButton.Node.SetActive(canRefuse);
        refuseButton.Clicked.AddListener(() => Choose(StorageType.Neither));
        Show(_localSaveDataView, localData);
        Show(_cloudSaveDataView, cloudData);
    }

    private void Show(UISaveDataView view, SaveData data)
    {
        view.OnKeepDataButtonClickedEvent += CreateHandler<SaveData>(kept =>
            _confirmSaveDataView.InitializeView(kept, _localizationProvider, _enableAdditionalInfo));
        view.InitializeView(data, _localizationProvider, _enableAdditionalInfo);
    }

    private void Choose(StorageType side)
    {
        OnSelectedStorageType.Invoke(side);
        UIPopup.ClosePopup();
    }
}
