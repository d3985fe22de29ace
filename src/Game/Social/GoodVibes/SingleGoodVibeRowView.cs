using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>A row of vibes, which is higher while it holds the chosen one.</summary>
public sealed class SingleGoodVibeRowView : OrvaneSceneObject
{
    [Field] private LayoutElement layoutElement = null!;
    [Field] private float animationDuration = 0.25f;
    [Field] private float selectedHeight = 274;
    [Field] private float deselectedHeight = 220;
    private Tween? _currentTween;

    public float SelectedHeight => selectedHeight;
    public float DeselectedHeight => deselectedHeight;

    public void Setup() => Node.SetActive(true);

    public void SetHeightImmediate(float height)
    {
        _currentTween?.Kill();
        SetHeight(height);
    }

    public void SetSelectedHeightImmediate() => SetHeightImmediate(selectedHeight);

    public void SetDeselectedHeightImmediate() => SetHeightImmediate(deselectedHeight);

    public Task AnimateToSelectedHeight() => AnimateHeight(selectedHeight);

    public Task AnimateToDeselectedHeight() => AnimateHeight(deselectedHeight);

    /// <summary>From the height that it has now. Also ends when another change takes over.</summary>
    public Task AnimateHeight(float targetHeight)
    {
        _currentTween?.Kill();
        _currentTween = Tween.To(() => layoutElement.PreferredHeight, SetHeight, targetHeight, animationDuration).Ease(Easing.OutQuad);
        return _currentTween.Ended;
    }

    protected override void OnDispose()
    {
        _currentTween?.Kill();
        base.OnDispose();
    }

    private void SetHeight(float height) => layoutElement.PreferredHeight = layoutElement.MinimumHeight = height;
}

/// <summary>One vibe to choose, with a small and a large look.</summary>
public sealed class SingleGoodVibeView : OrvaneSceneObject
{
    [Field] private Node vibePlacement = null!;
    [Field] private Node selectedVibePlacement = null!;
    [Field] private Text nameText = null!;
    [Field] private Text selectedNameText = null!;
    [Field] private Node selectedObject = null!;
    [Field] private Node deselectedObject = null!;
    [Field] private Button selectButton = null!;

    public OrvaneEventSource<string> OnSelected { get; set; } = new();
    public string ID { get; private set; } = "";
    public Node VibePlacement => vibePlacement;
    public Node SelectedVibePlacement => selectedVibePlacement;

    public void Initialize(string id, string name)
    {
        ID = id;
        nameText.Content = selectedNameText.Content = name;
        SetSelected(false);
        Node.SetActive(true);
        selectButton.Clicked.AddListener(() => OnSelected.Invoke(id));
    }

    public void SetSelected(bool isSelected)
    {
        selectedObject.SetActive(isSelected);
        deselectedObject.SetActive(!isSelected);
    }
}
