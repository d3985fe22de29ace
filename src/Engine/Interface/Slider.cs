using System.Numerics;

namespace Orvane.Engine.Interface;

/// <summary>A value between two bounds, shown as a filled bar and set with a handle.</summary>
public sealed class Slider : Control, IDragBegin, IDrag
{
    private float value;
    private float minimum;
    private float maximum = 1;

    [Field] public float Minimum { get => minimum; set { minimum = value; Value = this.value; } }
    [Field] public float Maximum { get => maximum; set { maximum = value; Value = this.value; } }
    [Field] public bool IsWhole { get; set; }

    [Field]
    public float Value
    {
        get => value;
        set => Set(value, raise: true);
    }

    /// <summary>The bar: a filled image, or any rectangle that is stretched.</summary>
    [Field] public Rectangle? Fill { get; set; }

    [Field] public Rectangle? Handle { get; set; }
    [Field] public Signal<float> Changed { get; } = new();

    public float Share { get => maximum > minimum ? (value - minimum) / (maximum - minimum) : 0; set => Value = minimum + (maximum - minimum) * value; }

    public void SetSilently(float newValue) => Set(newValue, raise: false);

    public override void OnPointerDown(Press press)
    {
        base.OnPointerDown(press);
        Follow(press);
    }

    public void OnDragBegin(Press press) => Follow(press);
    public void OnDrag(Press press) => Follow(press);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    private void Follow(Press press)
    {
        if (!CanReact || Handle == null) return;

        var area = Handle.ParentRectangle ?? Rectangle;
        var local = area.Local;
        if (local.Width > 0) Share = Math.Clamp((HitTest.ToLocal(area, press.Position).X - local.XMin) / local.Width, 0, 1);
    }

    private void Set(float wanted, bool raise)
    {
        wanted = Math.Clamp(IsWhole ? MathF.Round(wanted) : wanted, minimum, Math.Max(minimum, maximum));
        if (wanted == value) return;

        value = wanted;
        Show();
        if (raise) Changed.Invoke(value);
    }

    private void Show()
    {
        if (Fill != null)
        {
            if (Fill.Get<Image>() is { Kind: ImageKind.Filled } image) image.FillAmount = Share;
            else Fill.AnchorMax = new Vector2(Share, Fill.AnchorMax.Y);
        }

        if (Handle == null) return;

        Handle.AnchorMin = new Vector2(Share, Handle.AnchorMin.Y);
        Handle.AnchorMax = new Vector2(Share, Handle.AnchorMax.Y);
    }
}
