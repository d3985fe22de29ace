namespace Orvane.Engine.Interface;

public enum Fit { None, Minimum, Preferred }

/// <summary>Gives its rectangle the size that the content wants.</summary>
public sealed class SizeFitter : Behaviour
{
    private Fit width;
    private Fit height;

    [Field]
    public Fit Width
    {
        get => width;
        set
        {
            width = value;
            Layouts.Mark(this);
        }
    }

    [Field]
    public Fit Height
    {
        get => height;
        set
        {
            height = value;
            Layouts.Mark(this);
        }
    }

    protected override void OnEnabled() => Layouts.Mark(this);

    internal void Apply(int axis)
    {
        var fit = axis == 0 ? width : height;
        if (fit == Fit.None) return;

        var length = fit == Fit.Minimum ? Layouts.GetMinimum(Rectangle, axis) : Layouts.GetPreferred(Rectangle, axis);
        if (axis == 0) Rectangle.SetWidth(length);
        else Rectangle.SetHeight(length);
    }
}
