/*
 * Shows a fill amount as the width of a rectangle, between a least width taken from the sprite and
 * the width of the background. Initialize sizes both rectangles first, because the fill is
 * measured against the background.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A bar that fills by growing, so that both its ends stay round.</summary>
public sealed class UIFilledSlicedImage : Image
{
    [Field] private Rectangle anchoredParent = null!;
    [Field] private Rectangle fillRect = null!;
    [Field] private Rectangle bgRect = null!;

    private float minFillWidth;

    public void Initialize(float fillAmount, Color color)
    {
        minFillWidth = Sprite?.Size.X ?? 0;
        Color = color;
        ResizeImages();
        SetFillAmount(fillAmount);
    }

    public void SetFillAmount(float value)
    {
        FillAmount = value;
        UpdateFillAmount();
    }

    /// <summary>
    /// Leaves the fill at full width, so UpdateFillAmount has to follow.
    /// </summary>
    public void ResizeImages()
    {
        // A parent 300 wide and a fill scaled to 0.5 give a width of 600.
        var size = new Vector2(anchoredParent.Width / fillRect.Node.LocalScale.X, fillRect.Height);
        bgRect.SetSize(size);
        fillRect.SetSize(size);
    }

    /// <summary>
    /// From 20 to 220, an amount of 0.5 gives 120.
    /// </summary>
    public void UpdateFillAmount() => fillRect.SetWidth(float.Lerp(minFillWidth, bgRect.Width, Math.Clamp(FillAmount, 0, 1)));
}
