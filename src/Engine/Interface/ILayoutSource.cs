namespace Orvane.Engine.Interface;

/// <summary>Tells a layout how much room something wants. Axis 0 is the width, 1 the height at the width it has by then.</summary>
public interface ILayoutSource
{
    float GetMinimum(int axis);
    float GetPreferred(int axis);
}
