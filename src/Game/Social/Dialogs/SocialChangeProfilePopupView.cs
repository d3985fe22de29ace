using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface IChangeProfilePopupView
{
    OrvaneEventSource OnOkButton { get; set; }
    OrvaneEventSource OnCanceled { get; set; }

    /// <summary>With every letter.</summary>
    OrvaneEventSource<string> OnNameChanging { get; set; }

    /// <summary>When the field is left.</summary>
    OrvaneEventSource<string> OnNameChanged { get; set; }

    string SelectedName { get; }
    string SelectedAvatarId { get; }
    LayoutElement ChangeNameLayoutHolder { get; }

    void Initialize(string playerNameText, string selectedAvatarId, IEnumerable<(string Id, Sprite? Picture)> avatars);
    void Close();
    void SetName(string forcedName);
    void ChangeRequirementsInfoState(bool isActive);
    void AllowOk(bool isAllowed);
}

[AutoRegisterPopupView(nameof(PopupType.SocialChangeProfilePopup))]
public sealed class SocialChangeProfilePopupView : SocialPopupView, IChangeProfilePopupView
{
    /// <summary>Stands faintly in the emptied field: it is the name that stays if none is typed.</summary>
    [Field] private Text playerName = null!;

    [Field] private Button acceptButton = null!;
    [Field] private SingleAvatarView singleAvatarView = null!;
    [Field] private Node avatarsSection = null!;
    [Field] private TextEntry editNameInputField = null!;
    [Field] private GridGroup gridLayoutGroup = null!;
    [Field] private Rectangle viewport = null!;
    [Field] private float scrollAnimationDuration = 0.25f;
    [Field] private Node nameRequirementsInfoObject = null!;
    [Field] private LayoutElement changeNameLayoutHolder = null!;
    private readonly List<SingleAvatarView> _avatarViews = [];
    private string _selectedAvatarId = "";
    private Text _nameText = null!;
    private Rectangle _contentTransform = null!;
    private Rectangle _gridLayoutGroupRect = null!;
    private Tween? _scrollTween;
    private bool _isFirstSelection = true;

    public OrvaneEventSource OnOkButton { get; set; } = new();
    public OrvaneEventSource OnCanceled { get; set; } = new();
    public OrvaneEventSource<string> OnNameChanging { get; set; } = new();
    public OrvaneEventSource<string> OnNameChanged { get; set; } = new();
    public string SelectedName { get; private set; } = "";
    public string SelectedAvatarId => _selectedAvatarId;
    public LayoutElement ChangeNameLayoutHolder => changeNameLayoutHolder;

    public void Initialize(string playerNameText, string selectedAvatarId, IEnumerable<(string Id, Sprite? Picture)> avatars)
    {
        SelectedName = playerName.Content = playerNameText;
        acceptButton.Clicked.AddListener(() => OnOkButton.Invoke());
        ReportClosing(() => OnCanceled.Invoke());

        (_contentTransform, _gridLayoutGroupRect) = (avatarsSection.Rectangle!, gridLayoutGroup.Rectangle);
        foreach (var (id, picture) in avatars)
            if (picture != null) AddCell(id, picture);
        SelectAvatar(selectedAvatarId);

        _nameText = editNameInputField.Label!;
        _nameText.Content = playerNameText;
        editNameInputField.Selected.AddListener(_ => BeginEditing());
        editNameInputField.Ended.AddListener(EndEditing);
        editNameInputField.Changed.AddListener(text => OnNameChanging.Invoke(text));
        ChangeRequirementsInfoState(false);
    }

    public void SetName(string forcedName) => SelectedName = editNameInputField.Value = forcedName;

    public void ChangeRequirementsInfoState(bool isActive) => nameRequirementsInfoObject.SetActive(isActive);

    public void AllowOk(bool isAllowed) => acceptButton.IsInteractable = isAllowed;

    protected override void OnDispose()
    {
        _scrollTween?.Kill();
        base.OnDispose();
    }

    private void BeginEditing()
    {
        _nameText.Content = editNameInputField.Value = "";
        playerName.Node.SetActive(true);
    }

    private void EndEditing(string text)
    {
        _nameText.Content = text;
        OnNameChanged.Invoke(text);
    }

    private void AddCell(string id, Sprite picture)
    {
        var cell = singleAvatarView.Node.Copy(avatarsSection, id).Get<SingleAvatarView>()!;
        cell.Initialize(picture, id);
        cell.OnSelected += CreateHandler<string>(SelectAvatar);
        _avatarViews.Add(cell);
    }

    private void SelectAvatar(string id)
    {
        _selectedAvatarId = id;
        foreach (var cell in _avatarViews) cell.SetSelected(cell.ID == id);
        if (!_isFirstSelection) ScrollTo(_avatarViews.FindIndex(cell => cell.ID == id));
        _isFirstSelection = false;
    }

    private void ScrollTo(int index)
    {
        if (index < 0) return;

        var (row, cellHeight) = (index / gridLayoutGroup.Columns, gridLayoutGroup.CellSize.Y);
        var target = cellHeight / 2 + (cellHeight + gridLayoutGroup.Spacing.Y) * row - viewport.Size.Y / 2;
        var max = _gridLayoutGroupRect.Size.Y - viewport.Size.Y;
        OVL.Info(max);
        _scrollTween?.Kill();
        var end = _contentTransform.AnchoredPosition with { Y = Math.Max(0, Math.Min(target, max)) };
        _scrollTween = _contentTransform.TweenAnchoredPosition(end, scrollAnimationDuration).Ease(Easing.OutQuad);
    }
}

/// <summary>An avatar to choose, in two looks.</summary>
public sealed class SingleAvatarView : OrvaneSceneObject
{
    [Field] private Node selectedObject = null!;
    [Field] private Node deselectedObject = null!;
    [Field] private Image avatar1 = null!;
    [Field] private Image avatar2 = null!;
    [Field] private Button selectButton = null!;

    public OrvaneEventSource<string> OnSelected { get; set; } = new();
    public string ID { get; private set; } = "";

    public void Initialize(Sprite avatarSprite, string id)
    {
        avatar1.Sprite = avatar2.Sprite = avatarSprite;
        SetSelected(false);
        Node.SetActive(true);
        ID = id;
        selectButton.Clicked.AddListener(() => OnSelected.Invoke(ID));
    }

    public void SetSelected(bool isSelected)
    {
        selectedObject.SetActive(isSelected);
        deselectedObject.SetActive(!isSelected);
    }
}
