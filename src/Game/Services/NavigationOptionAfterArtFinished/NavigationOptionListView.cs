using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services;

public interface INavigationOptionListView
{
    OrvaneEventSource OnShareButtonClicked { get; set; }
    OrvaneEventSource OnNextButtonClicked { get; set; }
    OrvaneEventSource<string> OnExtraOptionClicked { get; set; }

    void ShowPanel();
    void HidePanel();
    void DisableNextButton();
    void EnableNextButton();
    void BuildExtraOptions(IReadOnlyList<ExtraOptionDescriptor> options);
}

/// <summary>The bar below the finished picture. With extra options the next button has a row of its own.</summary>
public sealed class NavigationOptionListView : OrvaneSceneObject, INavigationOptionListView
{
    private const float FadeSeconds = 0.25f;

    [Field] private Group canvasGroup = null!;
    [Field] private Node firstRow = null!;
    [Field] private Button shareButtonUI = null!;
    [Field] private Node nextButtonMainObject = null!;
    [Field] private Node? extraOptionsContainer;
    [Field] private Template? extraOptionButtonPrefab;
    private readonly List<ExtraOptionButton> extraButtons = [];

    public OrvaneEventSource OnShareButtonClicked { get; set; } = new();
    public OrvaneEventSource OnNextButtonClicked { get; set; } = new();
    public OrvaneEventSource<string> OnExtraOptionClicked { get; set; } = new();

    public void ShowPanel()
    {
        Node.SetActive(true);
        canvasGroup.TweenAlpha(1, FadeSeconds).Ease(Easing.OutCubic).OnEnd(() => canvasGroup.IsInteractable = canvasGroup.BlocksInput = true);
    }

    public void HidePanel()
    {
        canvasGroup.Alpha = 0;
        canvasGroup.IsInteractable = canvasGroup.BlocksInput = false;
        Node.SetActive(false);
    }

    public void DisableNextButton() => nextButtonMainObject.SetActive(false);

    public void EnableNextButton() => nextButtonMainObject.SetActive(true);

    public void BuildExtraOptions(IReadOnlyList<ExtraOptionDescriptor> options)
    {
        foreach (var button in extraButtons) Destroy(button.Node);
        extraButtons.Clear();
        if (extraOptionButtonPrefab is null || extraOptionsContainer is null)
        {
            if (options.Count > 0)
                OVL.Error("NavigationOptionListView: extra options were requested but "
                    + "extraOptionButtonPrefab/extraOptionsContainer are unassigned on the prefab.");
            return;
        }

        extraOptionsContainer.SetActive(options.Count > 0);
        nextButtonMainObject.SetParent(options.Count > 0 ? Node : firstRow, keepWorldPlacement: false);
        foreach (var option in options)
        {
            extraButtons.Add(extraOptionButtonPrefab.Instantiate<ExtraOptionButton>(extraOptionsContainer));
            extraButtons[^1].Initialize(option, OnExtraOptionClicked.Invoke);
        }
    }

    public void OnNextButton() => OnNextButtonClicked.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        shareButtonUI.Clicked.AddListener(() => OnShareButtonClicked.Invoke());
    }
}
