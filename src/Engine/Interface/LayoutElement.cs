namespace Orvane.Engine.Interface;

/// <summary>Says how much room its node wants in a layout, before what the node shows; -1 leaves a value to that.</summary>
public sealed class LayoutElement : Behaviour, ILayoutSource
{
    private float minimumWidth = -1;
    private float minimumHeight = -1;
    private float preferredWidth = -1;
    private float preferredHeight = -1;
    private float grows;
    private bool isIgnored;

    [Field] public float MinimumWidth { get => minimumWidth; set => Set(ref minimumWidth, value); }
    [Field] public float MinimumHeight { get => minimumHeight; set => Set(ref minimumHeight, value); }
    [Field] public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    [Field] public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    /// <summary>The node's part of the room that a row or column has left.</summary>
    [Field] public float Grows { get => grows; set => Set(ref grows, value); }

    /// <summary>Layouts leave the node where it is.</summary>
    [Field]
    public bool IsIgnored
    {
        get => isIgnored;
        set
        {
            isIgnored = value;
            Layouts.Mark(this);
        }
    }

    public float GetMinimum(int axis) => axis == 0 ? minimumWidth : minimumHeight;
    public float GetPreferred(int axis) => axis == 0 ? preferredWidth : preferredHeight;

    protected override void OnEnabled() => Layouts.Mark(this);
    protected override void OnDisabled() => Layouts.Mark(this);

    private void Set(ref float field, float value)
    {
        if (field == value) return;

        field = value;
        Layouts.Mark(this);
    }
}
