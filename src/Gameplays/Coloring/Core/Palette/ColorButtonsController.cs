using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>The bar of colours. A colour that was chosen elsewhere comes into view by itself.</summary>
public sealed class ColorButtonsController : OrvaneSceneObject
{
    [Field] private UIColorsButtonsSpawner buttonsSpawner = null!;
    [Field] private ScrollView scrollRect = null!;
    [Field] private Node selectedButtonCircle = null!;
    [Field] private Curve paletteMoveCurve = Curve.EaseInOut();
    [Field] private float paletteMoveTime = 0.3f;
    private SelectedColorController _selectedColorController = null!;
    private UIColorButton? _currentColorButton;
    private NumberKeys? numberKeys;

    public MutableAction<int> OnNewColorSelect { get; } = new();

    /// <summary>The player has taken another colour from the bar.</summary>
    public MutableAction<int> OnColorButtonClicked { get; } = new();

    /// <summary>The player has tapped the colour that was chosen already.</summary>
    public MutableAction<int> OnCurrentColorButtonClick { get; } = new();

    public void Initialize(SelectedColorController selectedColorController, ArtColorsPalette palette)
    {
        _selectedColorController = selectedColorController;
        selectedButtonCircle.SetActive(false);
        buttonsSpawner.SpawnButtonsFor(palette, SelectNewColor);
        numberKeys = new NumberKeys(scrollRect.Node, CanChoose, ChooseByNumber);
        scrollRect.ValueChanged.AddListener(UpdateSelectionCirclePosition);
        Screen.Changed += ShowChosenColor;
        Async.Run(SelectFirstColor);
    }

    public void BeforeUnload()
    {
        Screen.Changed -= ShowChosenColor;
        Async.CancelAll();
    }

    public void SelectNewColor(int colorID, bool fromPalette, bool onInit)
    {
        if (Find(colorID) is not { } button) return;

        if (button == _currentColorButton)
        {
            if (fromPalette) OnCurrentColorButtonClick.Invoke(colorID);
            return;
        }

        ActivateButton(button, colorID, fromPalette);
        if (fromPalette && !onInit) OnColorButtonClicked.Invoke(colorID);
    }

    /// <summary>Scrolls the bar to a colour.</summary>
    public void FocusColor(int colorID)
    {
        Async.CancelAll();
        Async.Run(() => MovePaletteScroll(colorID));
    }

    public void SetColorAsCompleted(int colorID)
    {
        if (Find(colorID) is not { } button) return;

        button.SetAsCompleted();
        button.Deactivate();
        if (button == _currentColorButton) selectedButtonCircle.SetActive(false);
    }

    protected override void OnUpdate() => numberKeys?.Step();

    private bool CanChoose(int number) => buttonsSpawner.colorButtons.ElementAtOrDefault(number - 1) is { IsCompleted: false };

    private void ChooseByNumber(int number)
    {
        var button = buttonsSpawner.colorButtons[number - 1];
        if (button == _currentColorButton) FocusColor(button.ColorID);
        else button.Choose();
    }

    /// <summary>The bar has another width now.</summary>
    private void ShowChosenColor()
    {
        if (_currentColorButton is { } button) FocusColor(button.ColorID);
    }

    private void ActivateButton(UIColorButton button, int colorID, bool fromPalette)
    {
        _currentColorButton = button;
        foreach (var other in buttonsSpawner.colorButtons) other.Deactivate();
        button.Activate();
        _selectedColorController.currentColor = colorID;
        OnNewColorSelect.Invoke(colorID);
        if (button.IsCompleted) return;

        selectedButtonCircle.SetActive(true);
        if (fromPalette && IsWhollySeen(button))
        {
            // The bar may still be on its way to another colour: to 1, when 14 was typed.
            Async.CancelAll();
            UpdateSelectionCirclePosition(default);
        }
        else FocusColor(colorID);
    }

    private bool IsWhollySeen(UIColorButton button)
    {
        var bar = scrollRect.Node.Rectangle!;
        var place = scrollRect.Node.FromWorld(button.Node.Position).X - bar.Local.Center.X;
        return MathF.Abs(place) + selectedButtonCircle.Rectangle!.Width / 2 <= bar.Width / 2;
    }

    private async Task SelectFirstColor()
    {
        await Async.DelayFrame();
        var first = buttonsSpawner.colorButtons.Find(static button => !button.IsCompleted)?.ColorID ?? 0;
        SelectNewColor(first, fromPalette: true, onInit: true);
        FocusColor(first);
    }

    private async Task MovePaletteScroll(int colorID)
    {
        var buttons = buttonsSpawner.colorButtons;
        if (buttons.Count == 0) return;

        var from = scrollRect.HorizontalPosition;
        var to = buttons.Count == 1 ? 0 : Math.Max(0, buttons.FindIndex(button => button.ColorID == colorID)) / (float)(buttons.Count - 1);
        for (var phase = 0f; phase < 1; phase += GameTime.Delta / paletteMoveTime)
        {
            SetPaletteScrollPosition(from, to, phase);
            await Async.DelayFrame();
        }

        SetPaletteScrollPosition(from, to, 1);
    }

    private void SetPaletteScrollPosition(float from, float to, float phase)
    {
        scrollRect.HorizontalPosition = from + (to - from) * Math.Clamp(paletteMoveCurve.Evaluate(phase), 0, 1);
        UpdateSelectionCirclePosition(default);
    }

    private void UpdateSelectionCirclePosition(Vector2 scrollValue)
    {
        if (_currentColorButton != null) selectedButtonCircle.Position = _currentColorButton.Node.Position;
    }

    private UIColorButton? Find(int colorID) => buttonsSpawner.colorButtons.Find(button => button.ColorID == colorID);
}
