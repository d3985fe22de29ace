using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>The strip of tags above the library. It slides the chosen one towards the middle.</summary>
public sealed class TagsViewController : OrvaneSceneObject
{
    [Field] private Node _tagViewPrefab = null!;
    [Field] private UIScrollRectInput _scroll = null!;

    private readonly List<TagView> _tagViews = [];
    private Tag _selectedTag;

    public OrvaneEventSource<Tag> OnTagSelected { get; set; } = new();

    public void Init(IEnumerable<Tag> tags, Tag startTag)
    {
        foreach (var tag in tags)
        {
            _tagViews.Add(_tagViewPrefab.Copy(_scroll.Content!.Node, $"Tag_{tag.Name}").Get<TagView>()!);
            _tagViews[^1].Initialize(tag, () => Select(tag));
        }

        _selectedTag = startTag;
        RefreshTags();
        Layouts.Rebuild(_scroll.Content!);
        _scroll.SetPosition(GetOffsetOfSelected());
    }

    public void Disable() => Node.SetActive(false);

    public void RefreshTags()
    {
        foreach (var view in _tagViews) view.Refresh(view.Tag == _selectedTag);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Terms.LanguageChanged += RefreshTags;
    }

    protected override void OnDispose()
    {
        Terms.LanguageChanged -= RefreshTags;
        base.OnDispose();
    }

    private void Select(Tag tag)
    {
        if (tag == _selectedTag) return;

        _selectedTag = tag;
        RefreshTags();
        _scroll.GlideTo(GetOffsetOfSelected());
        OnTagSelected.Invoke(tag);
    }

    private float GetOffsetOfSelected() => _tagViews.First(view => view.Tag == _selectedTag).LocalPosition.X - Rectangle.Width / 2;
}

public sealed class TagView : OrvaneSceneObject
{
    [Field] private Text _label = null!;
    [Field] private Node _selected = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    public Tag Tag { get; private set; }

    public void Initialize(Tag tag, Action onSelected)
    {
        Tag = tag;
        Get<Button>()!.Clicked.AddListener(onSelected);
    }

    public void Refresh(bool isSelected)
    {
        _selected.SetActive(isSelected);
        (_label.Content, _label.IsBold) = (Tag.Label, isSelected);
        OnThemeChanged(_themesManager.GetColorByColorPlacement(ColorPlacement.ContentDescription));
    }

    protected override void OnEnabled() => _themesManager.RegisterForColorChange(OnThemeChanged, ColorPlacement.ContentDescription);

    protected override void OnDisabled() => _themesManager.RemoveFromColorChange(OnThemeChanged);

    private void OnThemeChanged(Color color) => _label.Color = _selected.IsActiveSelf ? Color.White : color;
}
