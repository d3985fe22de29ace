using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>Measures how far the list on the same node is pulled down from its top.</summary>
public sealed class PullToRefreshDragHandler : OrvaneSceneObject, IDragBegin, IDrag, IDragEnd
{
    [Field] private ScrollView? scrollRect;
    [Field] private float pullActivationThreshold = 350;
    [Field] private float pullMaxThreshold = 400;
    private float _pullDistance;
    private bool _isPulling;
    private bool _pullEnabled = true;
    private bool _funFactVisible;

    public OrvaneEventSource OnPullRefreshTriggered { get; set; } = new();
    public OrvaneEventSource<bool> OnFunFactVisibilityChanged { get; set; } = new();

    /// <summary>From 0 to 1, at which letting go refreshes.</summary>
    public OrvaneEventSource<float> OnPullProgressChanged { get; set; } = new();

    public bool PullEnabled { get => _pullEnabled; set => _pullEnabled = value; }

    public void SetThresholds(float activation, float max) => (pullActivationThreshold, pullMaxThreshold) = (activation, max);

    public bool IsScrollAtTop() => scrollRect != null && (scrollRect.VerticalPosition >= 0.99f || scrollRect.ContentY <= 1);

    public void OnDragBegin(Press press)
    {
        if (_pullEnabled && IsScrollAtTop()) (_pullDistance, _isPulling, _funFactVisible) = (0, true, false);
    }

    public void OnDrag(Press press)
    {
        if (!_isPulling) return;

        // A list that is scrolled away and back within one drag has not been pulled.
        _pullDistance = IsScrollAtTop() ? Math.Max(0, _pullDistance - press.Delta.Y) : 0;
        OnPullProgressChanged.Invoke(Math.Clamp(_pullDistance / pullActivationThreshold, 0, 1));
        SetFunFactVisible(_pullDistance >= pullMaxThreshold);
    }

    public void OnDragEnd(Press press)
    {
        if (!_isPulling) return;

        _isPulling = false;
        SetFunFactVisible(false);
        if (_pullDistance >= pullActivationThreshold) OnPullRefreshTriggered.Invoke();
        else OnPullProgressChanged.Invoke(0);
        _pullDistance = 0;
    }

    private void SetFunFactVisible(bool isVisible)
    {
        if (_funFactVisible == isVisible) return;

        _funFactVisible = isVisible;
        OnFunFactVisibilityChanged.Invoke(isVisible);
    }
}
