/*
 * Lays out the vibe buttons and keeps track of the chosen one. For each vibe the controller asks
 * whether a row is needed, registers it if so, and then adds the button; the first button is
 * chosen at once. Each choice goes through SelectVibe, which tells the controller, marks the
 * button, resizes the rows, swaps the text and scrolls. The first choice is set without animation,
 * as the list is still being built. Initialize has to come before all this.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

public interface ISendGoodVibesDialogView : IDisposable
{
    /// <summary>The player presses send.</summary>
    OrvaneEventSource<string> OnGoodVibeSelected { get; set; }

    OrvaneEventSource OnCloseButtonClicked { get; set; }
    OrvaneEventSource<string> OnGoodVibeSelectChanged { get; set; }

    /// <summary>Holds the rows.</summary>
    Node VibeButtonsSection { get; }

    /// <summary>Holds the large animation.</summary>
    Node SelectedVibeTransform { get; }

    void Initialize();
    void RegisterRow(SingleGoodVibeRowView row);

    /// <summary>The first one that is added is chosen.</summary>
    void AddVibe(SingleGoodVibeView vibeView, string vibeId, string vibeName, string text, SingleGoodVibeRowView rowView);

    bool ShouldCreateNewRow();
}

/// <summary>Vibes in rows of three. The row of the chosen one grows, and is brought to the middle.</summary>
[AutoRegisterPopupView(nameof(PopupType.SocialSendGoodVibesDialogPopup))]
public sealed class SendGoodVibesDialogView : SocialDialogView, ISendGoodVibesDialogView
{
    private const int VibesInARow = 3;

    [Field] private Button sendButton = null!;
    [Field] private Node vibeButtonsSection = null!;
    [Field] private Text vibeText = null!;
    [Field] private Rectangle viewport = null!;
    [Field] private float scrollAnimationDuration = 0.25f;
    [Field] private Node selectedVibeTransform = null!;

    [AutoDispose] private readonly List<SingleGoodVibeView> _vibeViews = [];
    [AutoDispose] private readonly List<SingleGoodVibeRowView> _rows = [];
    private readonly Dictionary<string, string> _vibeTexts = [];
    /// <summary>
    /// Leads from a button to its row, so that a choice can find the row to enlarge.
    /// </summary>
    private readonly Dictionary<SingleGoodVibeView, SingleGoodVibeRowView> _vibeToRow = [];
    private string? _selectedVibeId;
    /// <summary>
    /// Buttons in the row registered last, not in the whole list.
    /// </summary>
    private int _vibesInCurrentRow;
    private bool _isFirstSelection = true;
    private Rectangle _contentTransform = null!;
    private VerticalGroup _vibeButtonsLayoutGroup = null!;
    private Tween? _scrollTween;

    public OrvaneEventSource<string> OnGoodVibeSelected { get; set; } = new();
    public OrvaneEventSource OnCloseButtonClicked { get; set; } = new();
    public OrvaneEventSource<string> OnGoodVibeSelectChanged { get; set; } = new();
    public Node VibeButtonsSection => vibeButtonsSection;
    public Node SelectedVibeTransform => selectedVibeTransform;

    public new void Initialize()
    {
        ReportClosing(OnCloseButtonClicked.Invoke);
        // Takes the id at the time of the press, and so the latest choice. The empty id stands for
        // a press before any vibe was added.
        sendButton.Clicked.AddListener(() => OnGoodVibeSelected.Invoke(_selectedVibeId ?? ""));
        _contentTransform = vibeButtonsSection.Rectangle!;
        _vibeButtonsLayoutGroup = vibeButtonsSection.Get<VerticalGroup>()!;
    }

    /// <summary>
    /// The count starts at 0, so the check for no rows is what brings the first one. Later, a count
    /// of 3 asks for another, and RegisterRow sets it back to 0.
    /// </summary>
    public bool ShouldCreateNewRow() => _rows.Count == 0 || _vibesInCurrentRow >= VibesInARow;

    public void RegisterRow(SingleGoodVibeRowView row)
    {
        row.Setup();
        row.SetDeselectedHeightImmediate();
        _rows.Add(row);
        _vibesInCurrentRow = 0;
    }

    public void AddVibe(SingleGoodVibeView vibeView, string vibeId, string vibeName, string text, SingleGoodVibeRowView rowView)
    {
        vibeView.Initialize(vibeId, vibeName);
        vibeView.OnSelected += CreateHandler<string>(SelectVibe);
        _vibeViews.Add(vibeView);
        _vibeTexts[vibeId] = text;
        _vibeToRow[vibeView] = rowView;
        _vibesInCurrentRow++;
        // Comes after the view, text and row are stored, because SelectVibe looks up all three and
        // would throw if one were missing.
        if (_selectedVibeId is null) SelectVibe(vibeId);
    }

    protected override void OnDispose()
    {
        // A running scroll would go on writing to the content after the dialog is gone.
        _scrollTween?.Kill();
        base.OnDispose();
    }

    private void SelectVibe(string vibeId)
    {
        // A press on the chosen vibe must not restart its animation or the scrolling.
        if (vibeId == _selectedVibeId) return;

        _selectedVibeId = vibeId;
        OnGoodVibeSelectChanged.Invoke(vibeId);
        var row = UpdateVibeViewSelections(vibeId);
        UpdateRowHeights(row);
        UpdateVibeText(vibeId);
        // At the first choice only one row exists, so there is nothing to scroll to yet.
        if (!_isFirstSelection) AnimateToCenter(row);
        _isFirstSelection = false;
    }

    /// <returns>The row of the chosen one.</returns>
    private SingleGoodVibeRowView UpdateVibeViewSelections(string vibeId)
    {
        // Goes through all buttons, which also takes the mark off the one chosen before.
        foreach (var vibe in _vibeViews) vibe.SetSelected(vibe.ID == vibeId);
        return _vibeToRow[_vibeViews.First(vibe => vibe.ID == vibeId)];
    }

    private void UpdateRowHeights(SingleGoodVibeRowView selectedRow)
    {
        if (_isFirstSelection) SetRowHeightsImmediate(selectedRow);
        else AnimateRowHeights(selectedRow);
    }

    private void SetRowHeightsImmediate(SingleGoodVibeRowView selectedRow)
    {
        foreach (var row in _rows) row.SetDeselectedHeightImmediate();
        selectedRow.SetSelectedHeightImmediate();
    }

    private void AnimateRowHeights(SingleGoodVibeRowView selectedRow)
    {
        foreach (var row in _rows) Async.Run(row == selectedRow ? row.AnimateToSelectedHeight : row.AnimateToDeselectedHeight, allowMultipleInvocations: true);
    }

    private void UpdateVibeText(string vibeId) => vibeText.Content = _vibeTexts[vibeId];

    // Counts with the heights that the rows are on their way to: the list has neither spacing nor a margin above.
    private void AnimateToCenter(SingleGoodVibeRowView selectedRow)
    {
        // Say rows are 100 high, 160 when chosen, in a viewport of 300, with five rows and a
        // bottom padding of 20. The third has 200 above it, so the target is 200 + (160 - 300) / 2
        // = 130. The first would give -70 and is held at 0; the last gives 330 and is held at the
        // maximum, 280.
        var above = _rows.TakeWhile(row => row != selectedRow).Sum(static row => row.DeselectedHeight);
        var target = Math.Clamp(above + (selectedRow.SelectedHeight - viewport.Height) / 2, 0, CalculateMaxScrollY());
        // Two scrolls at once would both write the position. The new one starts from wherever the
        // old one has got to.
        _scrollTween?.Kill();
        _scrollTween = Tween.To(
            () => _contentTransform.AnchoredPosition.Y, y => _contentTransform.AnchoredPosition = _contentTransform.AnchoredPosition with { Y = y },
            target, scrollAnimationDuration).Ease(Easing.OutQuad);
    }

    private float CalculateMaxScrollY()
    {
        // One row is always the large one, so the difference is added once: 5 * 100 + 160 - 100 =
        // 560. It is taken from the first row, which assumes that all rows have the same two
        // heights.
        var total = _rows.Sum(static row => row.DeselectedHeight) + _rows[0].SelectedHeight - _rows[0].DeselectedHeight;
        // A list shorter than the viewport gives 0, so it doesn't scroll, and the upper limit of
        // the clamp never falls below the lower one.
        return Math.Max(0, total + _vibeButtonsLayoutGroup.Padding.Bottom - viewport.Height);
    }
}
