using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>One card of the tutorial. Its texts are terms; the first two stand on the coloured part.</summary>
public sealed record TutorialCard(string FirstInfo, Color FirstSectionColor, float FontSize)
{
    public string FirstInfoPartTwo { get; init; } = "";
    public string SecondInfo { get; init; } = "";

    /// <summary>Above 0, a button offers them.</summary>
    public int PointsToAdd { get; init; }

    public IReadOnlyList<Optional<Sprite>> GameIcons { get; init; } = [];
}

public interface IMultiMetaGameTutorialView
{
    void BlockInput(bool isBlocked);
    Vector2 GetButtonPosition();
    void Close();
    Task WaitForAnyClick();

    /// <summary>Ends when the player has tapped and the texts have faded; the card stays for the next ones.</summary>
    Task Show(TutorialCard card);

    Task HideWithAnimation();
    void ShowHand(Vector2 position);
    void HideHand();
}

/// <summary>A card above the tab bar that grows and shrinks to what it has to say.</summary>
[AutoRegisterPopupView(nameof(PopupType.MultiMetaGameTutorialPopup))]
public sealed class MultiMetaGameTutorialPopup : JourneyPopupView, IMultiMetaGameTutorialView, IPointerClick
{
    private const string EACH_LEVEL_BRINGS_ACTION_TERM = "MultiMetaTutorial/each_level_brings_action";
    private const float Margins = 96;
    private const float Spacing = 24;
    private const float Growing = 0.3f;
    private const float IconGap = 0.15f;

    [Field] private Button _globalButton = null!;
    [Field] private Node _inputBlocker = null!;
    [Field] private LayoutElement _mainContentLayout = null!;
    [Field] private LayoutElement _firstSectionLayout = null!;
    [Field] private LayoutElement _secondSectionLayout = null!;
    [Field] private LayoutElement _bottomSectionLayout = null!;
    [Field] private LocalisedLabel _firstInfoLocalize = null!;
    [Field] private LocalisedLabel _firstInfoPartTwoLocalize = null!;
    [Field] private LocalisedLabel _secondInfoLocalize = null!;
    [Field] private LocalisedLabel _pointsInfoLocalize = null!;
    [Field] private Node _anyWhereToContinue = null!;
    [Field] private Node _specialButton = null!;
    [Field] private GridGroup _gridLayoutGroup = null!;
    [Field] private GameIconViewItem _gameIconViewItemReference = null!;
    [Field] private Group _backgroundCanvasGroup = null!;
    [Field] private float _durationMultiplier = 1;
    [Field] private Image _handImage = null!;
    private Group _mainCanvasGroup = null!;
    private Group _firstSectionCanvasGroup = null!;
    private Group _firstSectionPartTwoCanvasGroup = null!;
    private Group _secondSectionCanvasGroup = null!;
    private Group _bottomSectionCanvasGroup = null!;
    private VerticalGroup _firstSectionVerticalLayoutGroup = null!;
    private Text _firstInfoText = null!;
    private Text _firstInfoPartTwoText = null!;
    private Text _secondInfoText = null!;
    private AsyncTrigger onClickTrigger = new();

    public void BlockInput(bool isBlocked)
    {
        _inputBlocker.SetActive(isBlocked);
        // Below the last card, which needs a moment to go, the player has something in mind already.
        if (!isBlocked) Input.LetPressesWaitFor(Node);
    }

    public Vector2 GetButtonPosition() => PositionOf(_specialButton);

    public void Close() => ClosePopup();

    public void OnPointerClick(Press press)
    {
        // Whoever clicks before the card can be read means what was there until now.
        if (_firstSectionCanvasGroup.Alpha == 1) onClickTrigger.Invoke();
    }

    public void SpecialButtonClicked()
    {
        onClickTrigger.Invoke();
        // Beneath the hand the back key is as good as any click.
        if (_globalButton.Node.IsActive) _globalButton.Click();
    }

    public async Task WaitForAnyClick()
    {
        _globalButton.Node.SetActive(true);
        await Async.WaitFor(_globalButton.Clicked);
        _globalButton.Node.SetActive(false);
    }

    public async Task Show(TutorialCard card)
    {
        if (_mainCanvasGroup.Alpha == 0)
        {
            Fade(_backgroundCanvasGroup, 1, 0.2f);
            Fade(_mainCanvasGroup, 1, 0.2f, delay: 0.2f);
        }

        onClickTrigger = new AsyncTrigger();
        Fill(card);
        // The texts have their heights only after a layout.
        await Async.Delay(0.1f);
        Grow(card);
        FadeContent(1, first: 0.25f, partTwo: 0.5f, second: 0.4f, bottom: 0.55f, secondsOfIcon: 0.5f);
        await Async.WaitFor(onClickTrigger);
        FadeContent(0, first: 0, partTwo: 0.15f, second: 0.15f, bottom: 0.3f, secondsOfIcon: 0.2f);
        await Async.Delay(0.7f);
    }

    public Task HideWithAnimation()
    {
        _mainContentLayout.TweenMinimumHeight(0, Growing * _durationMultiplier).Ease(Easing.Linear);
        Fade(_mainCanvasGroup, 0, 0.2f, delay: 0.15f);
        Fade(_backgroundCanvasGroup, 0, 0.2f);
        return Async.Delay(0.5f);
    }

    public void ShowHand(Vector2 position)
    {
        _handImage.Node.Position = new Vector3(position + _handImage.Get<HandIconScaleAnimation>()!.Offset, 0);
        _handImage.Node.SetActive(true);
    }

    public void HideHand() => _handImage.Node.SetActive(false);

    protected override void OnWake()
    {
        base.OnWake();
        HideHand();
        _firstInfoText = _firstInfoLocalize.Get<Text>()!;
        _firstInfoPartTwoText = _firstInfoPartTwoLocalize.Get<Text>()!;
        _secondInfoText = _secondInfoLocalize.Get<Text>()!;
        _firstSectionVerticalLayoutGroup = _firstSectionLayout.Get<VerticalGroup>()!;
        _mainCanvasGroup = Hidden(_mainContentLayout);
        _firstSectionCanvasGroup = Hidden(_firstSectionLayout);
        _firstSectionPartTwoCanvasGroup = Hidden(_firstInfoPartTwoLocalize);
        _secondSectionCanvasGroup = Hidden(_secondSectionLayout);
        _bottomSectionCanvasGroup = Hidden(_bottomSectionLayout);
        _backgroundCanvasGroup.Alpha = 0;

        static Group Hidden(Component part)
        {
            var group = part.Node.GetInChildren<Group>(includeInactive: true)!;
            group.Alpha = 0;
            return group;
        }
    }

    private void Fill(TutorialCard card)
    {
        _firstInfoText.FontSize = _firstInfoPartTwoText.FontSize = card.FontSize;
        _firstInfoLocalize.Term = card.FirstInfo;
        ShowIfAny(_firstInfoPartTwoLocalize, card.FirstInfoPartTwo);
        ShowIfAny(_secondInfoLocalize, card.SecondInfo);
        _firstSectionVerticalLayoutGroup.Spacing = card.FirstInfoPartTwo.Length > 0 ? Spacing : 0;
        foreach (var icon in card.GameIcons.Where(static icon => icon.HasValue))
        {
            var item = _gameIconViewItemReference.Node.Copy(_gridLayoutGroup.Node).Get<GameIconViewItem>()!;
            item.SetGameIcon(icon);
            item.SetAlpha(0);
            item.Node.SetActive(true);
        }

        _gridLayoutGroup.Node.SetActive(_gridLayoutGroup.Node.Children.Count > 0);

        static void ShowIfAny(LocalisedLabel label, string term)
        {
            label.Node.SetActive(term.Length > 0);
            if (term.Length > 0) label.Term = term;
        }
    }

    private void Grow(TutorialCard card)
    {
        var firstHeight = _firstSectionVerticalLayoutGroup.GetPreferred(axis: 1);
        var secondHeight = card.SecondInfo.Length > 0 ? _secondInfoText.PreferredHeight + Margins : 0;
        DoLayoutPreferredHeight(_firstSectionLayout, firstHeight);
        DoLayoutPreferredHeight(_secondSectionLayout, secondHeight);
        _specialButton.SetActive(card.PointsToAdd > 0);
        _anyWhereToContinue.SetActive(card.PointsToAdd == 0);
        _pointsInfoLocalize.SetParameter("0", card.PointsToAdd.AsText());
        _pointsInfoLocalize.Term = EACH_LEVEL_BRINGS_ACTION_TERM;
        _firstSectionLayout.Get<Image>()!.TweenColor(card.FirstSectionColor, Growing * _durationMultiplier).Ease(Easing.Linear);
        _mainContentLayout.TweenMinimumHeight(firstHeight + secondHeight + _bottomSectionLayout.PreferredHeight, Growing * _durationMultiplier)
            .Ease(Easing.Linear);
    }

    private void DoLayoutPreferredHeight(LayoutElement element, float height)
    {
        OVL.Debug($"DoLayoutPreferredHeight {element.Name} {height}");
        element.TweenPreferredHeight(height, Growing * _durationMultiplier).Ease(Easing.Linear);
    }

    /// <summary>Each part after its own delay.</summary>
    private void FadeContent(float alpha, float first, float partTwo, float second, float bottom, float secondsOfIcon)
    {
        Fade(_firstSectionCanvasGroup, alpha, 0.5f, first);
        Fade(_firstSectionPartTwoCanvasGroup, alpha, 0.5f, partTwo);
        Fade(_secondSectionCanvasGroup, alpha, 0.5f, second);
        Fade(_bottomSectionCanvasGroup, alpha, 0.5f, bottom);
        var icons = _gridLayoutGroup.Node.Children;
        for (var i = 0; i < icons.Count; i++) Fade(icons[i].Get<Group>()!, alpha, secondsOfIcon, IconGap * i);
    }

    private void Fade(Group group, float alpha, float seconds, float delay = 0)
    {
        // A quick tap comes while the group is still fading in.
        Tween.KillAll(group);
        group.TweenAlpha(alpha, seconds * _durationMultiplier).Ease(Easing.Linear).Delay(delay);
    }
}

public sealed class GameIconViewItem : OrvaneSceneObject
{
    [Field] private Image _gameIcon = null!;
    [Field] private Group _canvasGroup = null!;

    public void SetGameIcon(Optional<Sprite> icon)
    {
        if (icon.TryGetValue(out var sprite)) _gameIcon.Sprite = sprite;
    }

    public void SetAlpha(float alpha) => _canvasGroup.Alpha = alpha;
}

/// <summary>Lets the hand press again and again, a little beside what it points at.</summary>
public sealed class HandIconScaleAnimation : OrvaneSceneObject
{
    [Field] private Easing _animationCurve = Easing.InOutSine;
    [Field] private Vector2 _animationScaleTarget;
    [Field] private float _animationDuration;
    [Field] private Vector2 _targetOffset;

    public Vector2 Offset => _targetOffset;

    protected override void OnStart() =>
        Node.TweenScale(new Vector3(_animationScaleTarget, 1), _animationDuration).Ease(_animationCurve).Loop(-1, Repeat.Yoyo);

    protected override void OnDisabled() => Tween.KillAll(Node);
}
