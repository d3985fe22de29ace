using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Flies a tile from its list into the preview's frame while the list fades away, and back.</summary>
public sealed class UIArtPreviewAnimator : BaseAnimation
{
    [Field] private Group bgCanvasGroup = null!;
    [Field] private Group contentCanvasGroup = null!;
    [Field] private Rectangle targetArtRect = null!;
    [Field] private Curve bgAlphaCurve = new(new(0, 0, 0, 2), new(1, 1));
    [Field] private Curve contentAlphaForwardCurve = new(new(0.4f, 0), new(1, 1));
    [Field] private Curve contentAlphaBackwardCurve = new(new(0.6f, 0), new(1, 1));
    [Field] private Curve artMoveCurve = new(new(0, 0, 0, 3), new(1, 1));

    private IUIArtTile? _artTile;
    private Vector3 _startPosition;
    private Vector2 _startSize;
    private Vector3 _startLocalScale;
    private Vector2 _startAnchorMin;
    private Vector2 _startAnchorMax;
    private ArtPreviewAnimationClip _currentClip;

    public void Initialize(Action onArtClosedAction)
    {
        Initialize();
        OnReachedStartPhase += onArtClosedAction;
    }

    public void Show(IUIArtTile tile, Node holder, ArtPreviewAnimationClip clip)
    {
        (_artTile, _currentClip) = (tile, clip);
        var rectangle = tile.Transform;
        (_startAnchorMin, _startAnchorMax) = (rectangle.AnchorMin, rectangle.AnchorMax);
        (_startPosition, _startSize) = (rectangle.Position, rectangle.Size);
        rectangle.Node.SetParent(holder);
        _startLocalScale = rectangle.Node.LocalScale;
        rectangle.Node.MoveToFirst();
        rectangle.AnchorMin = rectangle.AnchorMax = new(0.5f);
        StartAnim(AnimDirection.Forward, setLastPhaseToZero: true);
    }

    /// <param name="clip">How the tile goes.</param>
    /// <param name="place">Where the tile belongs; it may have moved since.</param>
    public void OnClosed(ArtPreviewAnimationClip clip, Node? place)
    {
        _currentClip = clip;
        if (place != null && place.Rectangle is { } area) (_startPosition, _startSize) = (new(area.WorldBounds.Center, 0), area.Size);
        StartAnim(AnimDirection.Backward);
    }

    /// <summary>Makes the tile fill its place in the list again.</summary>
    public void RestoreTile()
    {
        var rectangle = _artTile!.Transform;
        (rectangle.AnchorMin, rectangle.AnchorMax) = (_startAnchorMin, _startAnchorMax);
        rectangle.SizeDelta = rectangle.AnchoredPosition = Vector2.Zero;
        rectangle.Node.LocalScale = Vector3.One;
        _artTile.CanvasGroup.SetAlphaAndClickable(1);
        _artTile = null;
    }

    protected override void OnEnabled() => Screen.Changed += ReapplyPhase;

    protected override void OnDisabled() => Screen.Changed -= ReapplyPhase;

    protected override void ApplyPhaseLogic(float phase)
    {
        var direction = GetAnimDirection();
        var alpha = (direction == AnimDirection.Forward ? contentAlphaForwardCurve : contentAlphaBackwardCurve).Evaluate(phase);
        contentCanvasGroup.SetAlphaAndClickable(alpha);
        bgCanvasGroup.Alpha = bgAlphaCurve.EvaluateWithPossibleFlip(phase, direction);
        bgCanvasGroup.SetClickable(phase > 0);
        if (_artTile is null) return;

        var visuals = _artTile.Visuals;
        visuals.BuyArtPriceCanvasGroup.SetAlphaAndClickable(1 - alpha);
        visuals.PreviewStuffCanvasGroup.Alpha = alpha;
        visuals.PreviewStuffCanvasGroup.Node.SetActive(alpha > 0);
        visuals.ApplyPreviewAnimationPhase(phase);
        if (_currentClip == ArtPreviewAnimationClip.PreviewWithoutArtMovement)
        {
            _artTile.CanvasGroup.SetAlphaAndClickable(alpha);
            return;
        }

        // The second click of a double click must not start the art.
        _artTile.CanvasGroup.SetClickable(phase == 1);
        var share = Math.Clamp(artMoveCurve.EvaluateWithPossibleFlip(phase, direction), 0, 1);
        var rectangle = _artTile.Transform;
        rectangle.SizeDelta = Vector2.Lerp(_startSize, targetArtRect.Size, share);
        rectangle.Position = Vector3.Lerp(_startPosition, targetArtRect.Position, share) with { Z = 0 };
        rectangle.Node.LocalScale = Vector3.Lerp(_startLocalScale, targetArtRect.Node.LocalScale, share);
    }
}
