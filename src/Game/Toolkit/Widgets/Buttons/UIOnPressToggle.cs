using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A switch that is on for as long as it is held.</summary>
public sealed class UIOnPressToggle : OrvaneSceneObject, IPointerDown, IPointerUp
{
    [Field] private Image bg = null!;
    [Field] private Color inActiveBGColor = Color.White;
    [Field] private Color activeBGColor = Color.White;

    private bool _isActive;

    public OrvaneEventSource<bool> OnChange { get; set; } = new();
    public Color Color => _isActive ? activeBGColor : inActiveBGColor;

    public void OnPointerDown(Press press) => SetActive(true);

    public void OnPointerUp(Press press) => SetActive(false);

    private void SetActive(bool isActive)
    {
        _isActive = isActive;
        OnChange.Invoke(isActive);
        bg.TweenColor(Color, 0.1f);
    }
}
