namespace Orvane.Engine;

/// <summary>Fixes a behaviour's place among the updates and late updates of a frame; lower numbers come first, the rest is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
