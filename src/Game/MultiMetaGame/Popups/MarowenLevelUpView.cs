using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMarowenLevelUpView : IJourneyPopupView
{
    OrvaneEventSource OnNextButtonClicked { get; set; }
    OrvaneEventSource OnHelpButtonClicked { get; set; }
    OrvaneEventSource OnLevelUpButtonClicked { get; set; }
    LotusAnimationSink LotusAnimationSink { get; }

    /// <summary>Without its button the view goes on by itself when the event has ended.</summary>
    void Initialize(
        EventCommonInfo eventCommonInfo, MultiMetaGameSources look, Sprite? nextActiveImage, List<BadgeViewElement> badgeViewElements, bool hideNextButton);

    void SetHeaderForWaitingForEventOverlay(MultiMetaGameSources look);
    void ShowWaitingForEventOverlay();
    void HideWaitingForEventOverlay();
    void SetWaitingForEventTimer(string timeString);
}

/// <summary>The level, the bar of its event and the strip of all badges: a popup after an art, and a page of the journey's tab.</summary>
[AutoRegisterPopupView(nameof(PopupType.MarowenLevelUpProgressPopup))]
public sealed class MarowenLevelUpView : JourneyPopupView, IMarowenLevelUpView
{
    private const string CURRENT_LEVEL_FORMAT = LevelLabel.Term;
    private const string COLLECTED_POINTS = "MultiMetaGame/PROGRESS_COLLECTED";
    private const string POITNTS_TO_ADD = "+{0}<sprite=2>";

    [Field] private MultiMetaGameHeaderView headerView = null!;
    [Field] private LocalisedLabel _levelText = null!;
    [Field] private LocalisedLabel _collectedInfo = null!;
    [Field] private Text _normalMarowenValueText = null!;
    [Field] private Image _normalMarowenProgressBarBorder = null!;
    [Field] private Slider _normalMarowenProgressBar = null!;
    [Field] private Button _nextButton = null!;
    [Field] private Node _emptySpace = null!;
    [Field] private Button _helpButton = null!;
    [Field] private Easing _normalMarowenEase = Easing.OutCubic;
    [Field] private float _fillAnimTimer = 1;
    [Field] private VerticalGroup _contentLayoutGroup = null!;
    [Field] private Text _addedPointsText = null!;
    [Field] private Node _addedPointsStartPos = null!;
    [Field] private LotusAnimationSink _lotusAnimationSink = null!;
    [Field] private List<Image> _currentBadgeImages = [];
    [Field] private List<Image> _nextBadgeImages = [];
    [Field] private List<Node> _objectToHide = [];
    [Field] private List<Node> _objectToShow = [];
    [Field] private Rectangle _badgeContent = null!;
    [Field] private BadgeViewItem _badgeViewElementReference = null!;
    [Field] private BadgesScrollMovement _badgesScrollMovement = null!;
    [Field] private Node _waitingForEventOverlay = null!;
    [Field] private Node _mainScreen = null!;
    [Field] private MultiMetaGameHeaderView _waitingForEventHeader = null!;
    [Field] private Text _waitingForEventTimer = null!;
    [Inject] private readonly IAddPointsAnimationProvider _addPointsAnimationProvider = null!;
    private readonly List<BadgeViewItem> _spawnedBadgeViewItems = [];
    private AsyncTrigger _progressBarFilled = new();
    private BadgeBumpAnimation _nextBadgeNormalImageAnimation = null!;
    private bool _isEventFinished;
    private EventCommonInfo? shown;
    private Tween? filling;
    private int? centeredLevel;

    public OrvaneEventSource OnNextButtonClicked { get; set; } = new();
    public OrvaneEventSource OnHelpButtonClicked { get; set; } = new();
    public OrvaneEventSource OnLevelUpButtonClicked { get; set; } = new();
    public OrvaneEventSource<bool> OnBadgedScrollActive { get; set; } = new();

    public LotusAnimationSink LotusAnimationSink => _lotusAnimationSink;

    public void Initialize(
        EventCommonInfo eventCommonInfo, MultiMetaGameSources look, Sprite? nextActiveImage, List<BadgeViewElement> badgeViewElements, bool hideNextButton)
    {
        Async.CancelAll();
        _nextBadgeNormalImageAnimation = _nextBadgeImages[1].Get<BadgeBumpAnimation>()!;
        _progressBarFilled = new AsyncTrigger();
        _isEventFinished = eventCommonInfo.IsEventFinished;
        foreach (var node in _objectToHide) node.SetActive(false);
        foreach (var node in _objectToShow) node.SetActive(true);
        _nextButton.IsInteractable = true;
        _nextButton.Node.SetActive(!hideNextButton);
        _emptySpace.SetActive(!hideNextButton);

        SpawnBadges(badgeViewElements, eventCommonInfo.Level);
        ShowLevel(eventCommonInfo.Level, look, nextActiveImage);
        ShowProgress(eventCommonInfo);
        if (!hideNextButton) _ = GoOnIfClosed();
        else if (_isEventFinished) NextButtonClicked();
    }

    public void SetHeaderForWaitingForEventOverlay(MultiMetaGameSources look) => _waitingForEventHeader.SetMultiMetaGameHeaderContent(look);

    public void ShowWaitingForEventOverlay() => SetWaiting(true);

    public void HideWaitingForEventOverlay() => SetWaiting(false);

    public void SetWaitingForEventTimer(string timeString) => _waitingForEventTimer.Content = timeString;

    public void DisableLeftRightPaddingForContent() => _contentLayoutGroup.Padding = _contentLayoutGroup.Padding with { Left = 0, Right = 0 };

    /// <summary>A press while the bar is filling waits for it.</summary>
    public void NextButtonClicked() => Async.Run(async () =>
    {
        _nextButton.IsInteractable = false;
        await Async.WaitFor(_progressBarFilled);
        (_isEventFinished ? OnLevelUpButtonClicked : OnNextButtonClicked).Invoke();
    });

    public void HelpButtonClick() => OnHelpButtonClicked.Invoke();

    public void BadgedScrollActive(bool isActive) => OnBadgedScrollActive.Invoke(isActive);

    /// <summary>Lets a developer watch the bar fill.</summary>
    public void AnimTest()
    {
        ShowPoints(0);
        Fill(75, delay: 0.5f);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _badgesScrollMovement.OnScrollActive += CreateHandler<bool>(BadgedScrollActive);
        _helpButton.Clicked.AddListener(HelpButtonClick);
        _nextButton.Clicked.AddListener(NextButtonClicked);
        _normalMarowenProgressBar.Value = 0;
        _normalMarowenValueText.Content = "0";
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The points may have come while the page was hidden.
        if (shown is { } info) ShowProgress(info);
    }

    protected override void OnDispose()
    {
        SpawnedBadgesClear();
        base.OnDispose();
    }

    /// <summary>A popup that is closed from outside must not leave its flow waiting.</summary>
    private async Task GoOnIfClosed()
    {
        await GenericComponent.WaitUntilClosed();
        await Waits.NextFrame();
        OnNextButtonClicked.Invoke();
    }

    private void SetWaiting(bool isWaiting)
    {
        _mainScreen.SetActive(!isWaiting);
        _waitingForEventOverlay.SetActive(isWaiting);
    }

    private void ShowLevel(int level, MultiMetaGameSources look, Sprite? nextActiveImage)
    {
        headerView.SetMultiMetaGameHeaderContent(look);
        _levelText.SetLevel(level);
        _levelText.Term = CURRENT_LEVEL_FORMAT;
        foreach (var image in _currentBadgeImages) image.Sprite = look.ActiveImage;
        foreach (var image in _nextBadgeImages) image.Sprite = nextActiveImage;
        _normalMarowenProgressBarBorder.Color = _normalMarowenProgressBar.Fill!.Get<Image>()!.Color = look.TextColor;
    }

    private void ShowProgress(EventCommonInfo info)
    {
        shown = info;
        // A refresh meanwhile lets the bar go on from where it is.
        var start = filling is { IsKilled: false } ? _normalMarowenProgressBar.Value : _addPointsAnimationProvider.GetStartingPointsValueToAnim();
        filling?.Kill();
        _normalMarowenProgressBar.Maximum = info.NextLevelThreshold;
        _addedPointsText.Node.SetActive(false);
        if (Node.IsActive && _addPointsAnimationProvider.IsTimeToShowAnimation())
        {
            ShowPoints(Math.Clamp(start, 0, info.NormalMarowenProgress));
            RunProgressBarAnimation(info.NormalMarowenProgress);
            var added = _addPointsAnimationProvider.GetAddedPoints();
            Async.RunAfterTime(() => RunAdditionalLotusPointsAnimation(added), 0.35f);
        }
        else
        {
            ShowPoints(info.NormalMarowenProgress);
            _progressBarFilled.Invoke();
        }

        _collectedInfo.Term = COLLECTED_POINTS;
    }

    private void ShowPoints(float points)
    {
        _normalMarowenProgressBar.Value = points;
        _normalMarowenValueText.Content = ((int)points).AsText();
        _collectedInfo.SetParameter("MULTIMETAGAME_PROGRESS", $"{(int)points}/{(int)_normalMarowenProgressBar.Maximum}");
    }

    private Tween Fill(float target, float delay) => filling =
        Tween.To(() => _normalMarowenProgressBar.Value, ShowPoints, target, _fillAnimTimer).Ease(_normalMarowenEase).Delay(delay).For(Node);

    private void RunProgressBarAnimation(float target) => Fill(target, delay: 0.25f).OnEnd(TryRunBumpAnimationForBadge);

    private void TryRunBumpAnimationForBadge()
    {
        // Not before: a tab that opens refreshes its page more than once.
        _addPointsAnimationProvider.ResetState();
        var filled = _progressBarFilled;
        if (!MathMethods.Approximately(_normalMarowenProgressBar.Value, _normalMarowenProgressBar.Maximum)) filled.Invoke();
        else _nextBadgeNormalImageAnimation.RunAnimation(() => Async.RunAfterFrame(filled.Invoke));
    }

    /// <summary>The bar stops at its end; the label also counts what goes on to the next event.</summary>
    private void RunAdditionalLotusPointsAnimation(int added)
    {
        var (label, group) = (_addedPointsText.Node, _addedPointsText.Get<Group>()!);
        Tween.KillAll(label);
        Tween.KillAll(group);
        label.SetActive(true);
        group.Alpha = 1;
        _addedPointsText.Content = string.Format(CultureInfo.InvariantCulture, POITNTS_TO_ADD, added);
        label.Position = _addedPointsStartPos.Position;
        label.TweenLocalPosition(label.LocalPosition with { Y = 100 }, 2).Ease(Easing.Linear);
        group.TweenAlpha(0, 1).Ease(Easing.Linear).Delay(1);
    }

    private void SpawnBadges(List<BadgeViewElement> badgeViewElements, int level)
    {
        SpawnedBadgesClear();
        var position = badgeViewElements.Count == 0 ? level : (level - 1) % badgeViewElements.Count + 1;
        foreach (var badge in badgeViewElements)
        {
            var item = _badgeViewElementReference.Node.Copy(_badgeContent.Node).Get<BadgeViewItem>()!;
            _spawnedBadgeViewItems.Add(item);
            item.Initialize(badge.Level <= position ? badge.ActiveImage : badge.InactiveImage, badge.Level == position + 1 ? badge.SymbolImage : null);
        }

        // A refresh leaves the strip where the player has moved it.
        if (centeredLevel == level) return;

        centeredLevel = level;
        // The strip would spring back to its beginning while it still seems empty.
        Layouts.Rebuild(_badgeContent);
        var width = _badgeViewElementReference.Node.Rectangle!.Width;
        _badgeContent.AnchoredPosition = new Vector2(-width * Math.Clamp(position - 1.5f, 0, Math.Max(0, badgeViewElements.Count - 4)), 0);
    }

    private void SpawnedBadgesClear()
    {
        foreach (var item in _spawnedBadgeViewItems.Where(static item => item != null))
        {
            item.Node.SetActive(false);
            Destroy(item.Node);
        }

        _spawnedBadgeViewItems.Clear();
    }
}
