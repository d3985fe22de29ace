using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameJourneyTabSubView : IMultiMetaGameSubTabView
{
    OrvaneEventSource OnNextButtonClicked { get; set; }
    OrvaneEventSource OnHelpButtonClicked { get; set; }
    OrvaneEventSource<bool> OnBadgedScrollActive { get; set; }
    LotusAnimationSink? LotusAnimationSink { get; }

    void OpenTabView();
    void RefreshView(EventCommonInfo info, MultiMetaGameSources look, Sprite? nextActiveImage, List<BadgeViewElement> badges);
    void ShowWaitingForEventOverlay();
    void SetHeaderForWaitingForEventOverlay(MultiMetaGameSources look);
    void SetWaitingForEventTimer(string text);
}

/// <summary>Holds the popup that follows an art, as a page and without its button.</summary>
public sealed class MultiMetaGameJourneyTabSubView : MultiMetaGameSubTabView, IMultiMetaGameJourneyTabSubView
{
    [Field] private Node _content = null!;
    private MarowenLevelUpView _view = null!;
    private bool _isViewInitialized;

    public OrvaneEventSource OnNextButtonClicked { get; set; } = new();
    public OrvaneEventSource OnHelpButtonClicked { get; set; } = new();
    public OrvaneEventSource<bool> OnBadgedScrollActive { get; set; } = new();

    public LotusAnimationSink? LotusAnimationSink => _isViewInitialized ? _view.LotusAnimationSink : null;

    public void OpenTabView()
    {
        if (_isViewInitialized) return;

        _isViewInitialized = true;
        _view = Assets.Need<Template>("Prefabs/Popups/MarowenLevelUpProgressPopup").Instantiate<MarowenLevelUpView>(_content);
        _view.DisableLeftRightPaddingForContent();
        _view.OnBadgedScrollActive += CreateHandler<bool>(OnBadgedScrollActive.Invoke);
        _view.OnLevelUpButtonClicked += CreateHandler(OnNextButtonClicked);
        _view.OnHelpButtonClicked += CreateHandler(OnHelpButtonClicked);
        OnOpened(TransitionReason.ChangedTab);
    }

    public void RefreshView(EventCommonInfo info, MultiMetaGameSources look, Sprite? nextActiveImage, List<BadgeViewElement> badges)
    {
        _view.HideWaitingForEventOverlay();
        _view.Initialize(info, look, nextActiveImage, badges, hideNextButton: true);
    }

    public void ShowWaitingForEventOverlay() => _view.ShowWaitingForEventOverlay();

    public void SetHeaderForWaitingForEventOverlay(MultiMetaGameSources look) => _view.SetHeaderForWaitingForEventOverlay(look);

    public void SetWaitingForEventTimer(string text) => _view.SetWaitingForEventTimer(text);

    public override void CloseTab()
    {
        base.CloseTab();
        _isViewInitialized = false;
        if (_view != null) Destroy(_view.Node);
    }
}
