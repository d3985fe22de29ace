using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IGameEventView
{
    OrvaneEventSource OnGameEventButtonClick { get; set; }
    OrvaneEventSource OnGameEventBackButtonClick { get; set; }

    void SetEventView(GameEventData data);
    void SetEventTimerInfo(string text);
    void Close();
}

[AutoRegisterPopupView(nameof(PopupType.GameEventPopup))]
public sealed class GameEventView : UIPopup, IGameEventView
{
    [Field] private LocalisedLabel _eventNameText = null!;
    [Field] private LocalisedLabel _eventDescriptionNormalText = null!;
    [Field] private LocalisedLabel _eventDescriptionBoldText = null!;
    [Field] private Image _backgroundImage = null!;
    [Field] private Image _topImage = null!;
    [Field] private Image _centerIcon = null!;
    [Field] private GameEventButtonView _buttonView = null!;
    [Field] private Text _timerText = null!;

    public OrvaneEventSource OnGameEventButtonClick { get; set; } = new();
    public OrvaneEventSource OnGameEventBackButtonClick { get; set; } = new();

    /// <summary>Where the event brings no picture or no usable button, the template's own stays.</summary>
    public void SetEventView(GameEventData data)
    {
        SetEventPopupName(data.GameEventNameKey);
        _eventDescriptionNormalText.Term = data.GameEventDescriptionKey;
        _eventDescriptionBoldText.Term = data.GameEventBoldDescriptionKey;
        _backgroundImage.Sprite = data.ContentImage.GetBackgroundImage();
        _backgroundImage.Node.SetActive(_backgroundImage.Sprite is not null);
        if (data.ContentImage.GetTopImage() is { } top) _topImage.Sprite = top;
        if (data.ContentImage.GetCenterIcon() is { } icon) _centerIcon.Sprite = icon;
        if (data.ButtonData is var (term, color)) _buttonView.SetButtonView(term, color);
    }

    public void SetEventPopupName(string term) => _eventNameText.Term = term;

    public void SetEventTimerInfo(string text) => _timerText.Content = text;

    public void Close() => ClosePopup();

    protected override void Initialize() => _buttonView.OnClick += CreateHandler(OnGameEventButtonClick);

    protected override void OnFullyClosed() { }

    protected override void OnBackButton() => OnGameEventBackButtonClick.Invoke();
}

/// <summary>A button in the colour of an event.</summary>
public sealed class GameEventButtonView : OrvaneSceneObject
{
    [Field] private LocalisedLabel _buttonText = null!;
    [Field] private Image _backgroundButton = null!;

    public OrvaneEventSource OnClick { get; set; } = new();

    public void SetButtonView(string term, Color color)
    {
        _buttonText.Term = term;
        _backgroundButton.Color = color;
    }

    public void OnButtonClick() => OnClick.Invoke();
}
