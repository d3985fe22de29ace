using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Lets the finger draw. The dot of a tap fades; from the first swipe on everything stays.</summary>
public sealed class TrailObjectController : OrvaneSceneObject
{
    private const float FADE_ANIMATION_DURATION = 0.7f;

    [Field] private TrailController _trailController = null!;
    [Field] private TrailObjectMover _trailObjectMover = null!;
    [Field] private ViewCamera _trailCamera = null!;
    [Field] private InputManager _inputManager = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private InputActions _inputActions = null!;
    private ColorChangingAnimation _colorChangingAnimation = null!;

    public Action? OnTrailDisappearEnded { get; set; }

    public void Initialize(InputActions inputActions, RenderTarget renderTexture, Rectangle drawingWindow)
    {
        _inputActions = inputActions;
        _trailCamera.Target = renderTexture;
        _trailController.Initialize();
        _colorChangingAnimation = UsingObjectScope(() => new ColorChangingAnimation(FADE_ANIMATION_DURATION, _trailController.SetColor));
        inputActions.OnDragBegin.Add(OnDragBegin);
        inputActions.OnDrag.Add(_trailObjectMover.Move);
        inputActions.OnTap.Add(OnTapBeforeSwipe);
        inputActions.OnTap.Add(OnTap);
        inputActions.OnSwipe.Add(OnSwipe);
        _inputManager.Initialize(inputActions, drawingWindow, _trailCamera);
        _themesManager.RegisterForColorChange(_colorChangingAnimation.SetInitialColor, ColorPlacement.SwipeTutorialTrail);
        _themesManager.RegisterForColorChange(SetBackground, ColorPlacement.SwipeTutorialPopupDrawingAreaBackground);
    }

    public void BeforeDestroy()
    {
        _trailCamera.Target = null;
        _trailCamera.Enabled = false;
        _inputManager.BeforeDestroy();
        _inputActions.OnDragBegin.Remove(OnDragBegin);
        _inputActions.OnDrag.Remove(_trailObjectMover.Move);
        _inputActions.OnTap.Remove(OnTapBeforeSwipe);
        _inputActions.OnTap.Remove(OnTap);
        _inputActions.OnSwipe.Remove(OnSwipe);
        _themesManager.RemoveFromColorChange(_colorChangingAnimation.SetInitialColor);
        _themesManager.RemoveFromColorChange(SetBackground);
        _colorChangingAnimation.StopChangingColor();
        _colorChangingAnimation.Dispose();
    }

    private void SetBackground(Color color)
    {
        _trailCamera.Background = color;
        _colorChangingAnimation.SetFinalColor(color);
    }

    private void OnDragBegin(Vector3 position)
    {
        _colorChangingAnimation.StopChangingColor();
        _trailController.SetColor(_themesManager.GetColorByColorPlacement(ColorPlacement.SwipeTutorialTrail));
        _trailObjectMover.Move(position);
        _trailController.StartDrawing();
    }

    private void OnTap(Vector3 position, float length) => _trailObjectMover.Move(position + new Vector3(0.001f, 0, 0));

    private void OnTapBeforeSwipe(Vector3 position, float length) => _colorChangingAnimation.StartChangeColor(() =>
    {
        _trailController.ClearTrail();
        OnTrailDisappearEnded?.Invoke();
    });

    private void OnSwipe(float length) => _inputActions.OnTap.Remove(OnTapBeforeSwipe);
}
