using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>The strip that opens above a list that is pulled down, and the fun fact for those who pull further.</summary>
public interface IPullToRefreshView
{
    OrvaneEventSource OnPullRefreshTriggered { get; set; }
    OrvaneEventSource<bool> OnFunFactVisibilityChanged { get; set; }

    void Initialize();
    void ShowLoadingIndicator();
    void HideLoadingIndicator(float fadeDuration);
    void ShowFunFact(string text);

    /// <param name="fadeDuration">Not heeded: the fact goes as fast as it came.</param>
    void HideFunFact(float fadeDuration);

    void SetPullThresholds(float activation, float max);
    void SetPullEnabled(bool isEnabled);
}

/// <inheritdoc cref="IPullToRefreshView"/>
public sealed class PullToRefreshView : OrvaneSceneObject, IPullToRefreshView
{
    private const float PULL_CONTAINER_HEIGHT = 80;

    [Field] private PullToRefreshDragHandler pullToRefreshDragHandler = null!;
    [Field] private Node pullToRefreshContainer = null!;
    [Field] private LoadingIconAnimation loadingIconAnimation = null!;
    [Field] private Node funFactContainer = null!;
    [Field] private Text funFactLabel = null!;
    [Field] private float funFactAnimDuration = 0.25f;
    [Field] private Group pullToRefreshCanvasGroup = null!;
    [Field] private Engine.Curve alphaCurve = null!;
    private Group funFactGroup = null!;
    private LayoutElement stripLayout = null!;
    private Tween? stripAnimation;
    private Tween? funFactAnimation;

    public OrvaneEventSource OnPullRefreshTriggered { get; set; } = new();
    public OrvaneEventSource<bool> OnFunFactVisibilityChanged { get; set; } = new();

    public new void Initialize()
    {
        (funFactGroup, stripLayout) = (funFactContainer.Get<Group>()!, pullToRefreshContainer.Get<LayoutElement>()!);
        pullToRefreshContainer.SetActive(false);
        funFactLabel.Node.SetActive(false);
        SetFunFactScale(0);
        pullToRefreshDragHandler.OnPullRefreshTriggered += CreateHandler(OnPullRefreshTriggered);
        pullToRefreshDragHandler.OnFunFactVisibilityChanged += CreateHandler<bool>(isVisible => OnFunFactVisibilityChanged.Invoke(isVisible));
        pullToRefreshDragHandler.OnPullProgressChanged += CreateHandler<float>(SetPullProgress);
    }

    public void ShowLoadingIndicator()
    {
        stripAnimation?.Kill();
        pullToRefreshContainer.SetActive(true);
        SetStripHeight(PULL_CONTAINER_HEIGHT);
        loadingIconAnimation.RunAnimation();
    }

    public void HideLoadingIndicator(float fadeDuration)
    {
        loadingIconAnimation.StopAnimation();
        if (fadeDuration <= 0) pullToRefreshContainer.SetActive(false);
        else stripAnimation = Tween.To(() => stripLayout.PreferredHeight, SetStripHeight, 0, fadeDuration)
            .For(Node).OnEnd(() => pullToRefreshContainer.SetActive(false));
    }

    public void ShowFunFact(string text)
    {
        funFactLabel.Content = text;
        funFactLabel.Node.SetActive(true);
        ScaleFunFact(1);
    }

    public void HideFunFact(float fadeDuration) => ScaleFunFact(0).OnEnd(() => funFactLabel.Node.SetActive(false));

    public void SetPullThresholds(float activation, float max) => pullToRefreshDragHandler.SetThresholds(activation, max);

    public void SetPullEnabled(bool isEnabled) => pullToRefreshDragHandler.PullEnabled = isEnabled;

    private void SetPullProgress(float progress)
    {
        stripAnimation?.Kill();
        pullToRefreshContainer.SetActive(progress > 0);
        stripLayout.PreferredHeight = progress * PULL_CONTAINER_HEIGHT;
        pullToRefreshCanvasGroup.Alpha = alphaCurve.Evaluate(progress);
    }

    private void SetStripHeight(float height) => (stripLayout.PreferredHeight, pullToRefreshCanvasGroup.Alpha) = (height, height / PULL_CONTAINER_HEIGHT);

    private Tween ScaleFunFact(float scale)
    {
        funFactAnimation?.Kill();
        return funFactAnimation = Tween.To(() => funFactContainer.LocalScale.X, SetFunFactScale, scale, funFactAnimDuration).Ease(Easing.Linear).For(Node);
    }

    private void SetFunFactScale(float scale) => (funFactContainer.LocalScale, funFactGroup.Alpha) = (new Vector3(scale), scale);
}
