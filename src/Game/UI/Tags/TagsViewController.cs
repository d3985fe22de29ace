using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The strip of tags above the library. It slides the chosen one towards the middle.</summary>
public sealed class TagsViewController : OrvaneSceneObject
{
    /// <summary>Hangs by its left end on that of the strip.</summary>
    [Field] private Rectangle _tagsContainer = null!;

    [Field] private Node _tagViewPrefab = null!;
    [Field] private Easing _tagsEaseAnimation = Easing.OutCubic;
    [Field] private float _animationTime = 0.5f;
    [Inject] private readonly ICollectionTagsLocalizationsProvider _localizeProvider = null!;

    private readonly List<TagView> _tagViews = [];
    private Tween? tweenMove;
    private Tag _selectedTag;

    /// <summary>Not for the tag with which the strip starts.</summary>
    public OrvaneEventSource<Tag> OnTagSelected { get; set; } = new();

    private float _tagsControllerCenterX => Rectangle.Width / 2;

    public void Init(IEnumerable<Tag> tags, Tag startTag)
    {
        Node.SetActive(true);
        _localizeProvider.OnLocalized += CreateHandler(RefreshTags);
        foreach (var tag in tags)
        {
            var view = _tagViewPrefab.Copy(_tagsContainer.Node).Get<TagView>()!;
            view.Initialize(tag, _localizeProvider.GetTranslation(tag));
            view.OnTagSelected += CreateHandler<Tag>(Select);
            _tagViews.Add(view);
        }

        if (startTag == default) return;

        _selectedTag = startTag;
        _tagViews.First(view => view.Tag == startTag).SetSelected(true);
        MoveViewToSelectedTag(withAnim: false);
    }

    public void Disable() => Node.SetActive(false);

    public void RefreshTags()
    {
        foreach (var view in _tagViews) view.SetNewText(_localizeProvider.GetTranslation(view.Tag));
    }

    private void Select(Tag tag)
    {
        if (tag == _selectedTag) return;

        _selectedTag = tag;
        OnTagSelected.Invoke(tag);
        MoveViewToSelectedTag(withAnim: true);
    }

    private void MoveViewToSelectedTag(bool withAnim)
    {
        Layouts.Rebuild(_tagsContainer);
        var wanted = _tagsControllerCenterX - _tagViews.First(view => view.Tag == _selectedTag).LocalPosition.X;

        // No further than until an end of the row meets that of the strip.
        var place = _tagsContainer.AnchoredPosition with { X = Math.Min(0, Math.Max(wanted, 2 * _tagsControllerCenterX - _tagsContainer.Width)) };
        tweenMove?.Kill();
        if (!withAnim)
        {
            _tagsContainer.AnchoredPosition = place;
            return;
        }

        OVL.Debug("Selected tag: " + _selectedTag.Name);
        tweenMove = _tagsContainer.TweenAnchoredPosition(place, _animationTime).Ease(_tagsEaseAnimation);
    }
}

/// <summary>One tag of the strip. It joins the toggle group around it.</summary>
public sealed class TagView : OrvaneSceneObject
{
    private const ColorPlacement COLOR_PLACEMENT = ColorPlacement.ContentDescription;

    [Field] private Text _tagText = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    private Toggle _toggle = null!;
    private bool _isTagActive;
    private Color _notActiveTextColor;

    public Tag Tag { get; private set; }
    public OrvaneEventSource<Tag> OnTagSelected { get; set; } = new();

    public void Initialize(Tag tag, string localizedText)
    {
        (Node.Name, Tag) = ("Tag_" + tag.Name, tag);
        SetNewText(localizedText);
        Node.SetActive(true);
    }

    public void SetSelected(bool isSelected) => _toggle.IsOn = isSelected;

    public void SetNewText(string text) => _tagText.Content = text;

    protected override void OnWake()
    {
        base.OnWake();
        _toggle = Get<Toggle>()!;
        _toggle.Group = GetInParents<ToggleGroup>();
        _toggle.Changed.AddListener(OnToggleChanged);
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnThemeChanged, COLOR_PLACEMENT);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnToggleChanged(bool isOn)
    {
        _isTagActive = isOn;
        ApplyTextStyle();
        if (isOn) OnTagSelected.Invoke(Tag);
    }

    private void OnThemeChanged(Color color)
    {
        _notActiveTextColor = color;
        ApplyTextStyle();
    }

    private void ApplyTextStyle() => (_tagText.Color, _tagText.IsBold) = (_isTagActive ? Color.White : _notActiveTextColor, _isTagActive);
}

/// <summary>The look of a tag that knows no theme: white and bold while its toggle is on, else black.</summary>
public sealed class TagViewChanged : OrvaneSceneObject
{
    [Field] private Text _text = null!;

    protected override void OnWake()
    {
        base.OnWake();
        Get<Toggle>()!.Changed.AddListener(isOn => (_text.Color, _text.IsBold) = (isOn ? Color.White : Color.Black, isOn));
    }
}
