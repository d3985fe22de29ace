using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets the screen behind the popups go out of focus, as it was when the first of them came, until the last has gone.</summary>
public sealed class PopupsGround : OrvaneSceneObject
{
    private readonly List<PredefinedPopupBackgrounds> dimmings = [];

    [Field] private Group blurred = null!;
    private Vector2 size;

    public void Add(PredefinedPopupBackgrounds dimming)
    {
        dimmings.Add(dimming);
        if (dimmings.Count > 1) return;

        blurred.Node.SetActive(true);
        size = Screen.Size;
    }

    public void Remove(PredefinedPopupBackgrounds dimming)
    {
        dimmings.Remove(dimming);
        if (dimmings.Count == 0) blurred.Node.SetActive(false);
    }

    protected override void OnLateUpdate()
    {
        if (dimmings.Count == 0) return;

        if (size != Screen.Size) blurred.Node.Get<BlurRawImage>()!.TakeAnew();
        size = Screen.Size;
        blurred.Alpha = dimmings.Max(dimming => dimming.GetMainUiGroup().Alpha);
    }
}
