using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Moves the knob of a switch to the side that its toggle says.</summary>
internal sealed class SwitchKnob : Behaviour
{
    [Field] private Rectangle? knob;

    protected override void OnEnabled()
    {
        Get<Toggle>()!.Changed.AddListener(Move);
        Place(Get<Toggle>()!.IsOn ? 1 : 0);
    }

    protected override void OnDisabled() => Get<Toggle>()!.Changed.RemoveListener(Move);

    private void Move(bool isOn) => Tween.To(() => knob!.AnchorMin.X, Place, isOn ? 1 : 0, 0.15f).For(this);

    private void Place(float side)
    {
        (knob!.AnchorMin, knob.AnchorMax, knob.Pivot) = (new Vector2(side, 0.5f), new Vector2(side, 0.5f), new Vector2(side, 0.5f));
        knob.AnchoredPosition = new Vector2(9 - 18 * side, 0);
    }
}
