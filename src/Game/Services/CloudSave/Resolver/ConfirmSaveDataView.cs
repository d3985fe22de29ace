using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

/// <summary>Asks whether the player is sure, and gives a few seconds to think before it takes a yes.</summary>
public sealed class ConfirmSaveDataView : OrvaneSceneObject
{
    private const int SecondsToThink = 3;
    private const float FadeSeconds = 0.25f;
    private const float ScaleSeconds = 0.5f;

    [Field] private Text _chooseInfoText = null!;

    /// <summary>Is copied for each line.</summary>
    [Field] private Text _savaDataTextReferences = null!;

    [Field] private Node _saveDataFieldContainer = null!;
    [Field] private Button _confirmButton = null!;
    [Field] private Text _confirmButtonText = null!;
    [Field] private Button _cancelButton = null!;
    [Field] private Group _canvasGroup = null!;
    [Field] private Node _contentTransform = null!;
    [Field] private Node _imageCloud = null!;
    [Field] private Node imageDevice = null!;

    /// <summary>Of the word that names the chosen side.</summary>
    [Field] private ColorPlacement colorPlacement;

    [Inject] private readonly IThemesManager _themesManager = null!;
    private List<Text> _spawnedSaveDataTexts = [];
    private StorageType _selectedStorageType;
    private int _confirmButtonDelay = SecondsToThink;
    private string _confirmButtonTerm = "";
    private string _storageTypeHexColor = "";
    private Sequence? animation;
    private bool isOpen;

    public OrvaneEventSource<StorageType> OnSaveDataConfirmed { get; set; } = new();

    public void InitializeView(SaveData saveData, ILocalizationProvider localizationProvider, bool enableAdditionalInfo)
    {
        Node.SetActive(true);
        Reset();
        isOpen = true;
        _selectedStorageType = saveData.StorageTypeData;
        var isCloud = _selectedStorageType == StorageType.Cloud;
        _imageCloud.SetActive(isCloud);
        imageDevice.SetActive(!isCloud);

        var texts = new CloudConflictTexts(localizationProvider);
        _confirmButtonTerm = texts.Get("check_confirm", "{0}");
        ShowCount(_confirmButtonDelay);
        _chooseInfoText.Content = texts.Get(
            "check_message", _storageTypeHexColor, texts.Get(isCloud ? "cloudData" : "localData"), CloudConflictTexts.DateOf(saveData));
        _spawnedSaveDataTexts = texts.AddLines(
            saveData, type => enableAdditionalInfo || type is UserDataType.Coins or UserDataType.Arts, _savaDataTextReferences, _saveDataFieldContainer);
        Animate(1, ScaleSeconds, () => Async.Run(CountDown));
    }

    protected override void OnWake()
    {
        base.OnWake();
        _confirmButton.Clicked.AddListener(Confirm);
        _cancelButton.Clicked.AddListener(Close);
    }

    protected override void OnEnabled()
    {
        _themesManager.RegisterForColorChange(SetColor, colorPlacement);
        SetColor(_themesManager.GetColorByColorPlacement(colorPlacement));
    }

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(SetColor);

    private void SetColor(Color color) => _storageTypeHexColor = color.ToHex()[..6];

    private async Task CountDown()
    {
        while (_confirmButtonDelay > 0)
        {
            await Async.Delay(1);
            ShowCount(--_confirmButtonDelay);
        }

        ShowCount(null);
    }

    private void ShowCount(int? seconds)
    {
        _confirmButton.IsInteractable = seconds is null;
        _confirmButtonText.Content = _confirmButtonTerm.Replace("{0}", seconds is null ? "" : $"({seconds})", StringComparison.Ordinal).Trim();
    }

    private void Confirm()
    {
        if (!isOpen) return;

        Close();
        OnSaveDataConfirmed.Invoke(_selectedStorageType);
    }

    private void Close()
    {
        if (!isOpen) return;

        isOpen = false;
        Async.CancelAll();
        Animate(0, FadeSeconds, () =>
        {
            Reset();
            Node.SetActive(false);
        });
    }

    private void Reset()
    {
        Async.CancelAll();
        foreach (var line in _spawnedSaveDataTexts) DestroyNow(line.Node);
        _spawnedSaveDataTexts.Clear();
        _confirmButtonDelay = SecondsToThink;
    }

    private void Animate(float target, float secondsUntilDone, Action onDone)
    {
        animation?.Kill();
        animation = new Sequence();
        animation.Insert(0, Tween.To(() => _canvasGroup.Alpha, alpha => _canvasGroup.Alpha = alpha, target, FadeSeconds).Ease(Easing.Linear));
        animation.Insert(0, _contentTransform.TweenScale(target, ScaleSeconds).Ease(Easing.OutBack));
        animation.For(Node);
        Async.RunAfterTime(onDone, secondsUntilDone);
    }
}
