namespace Orvane.Toolkit;

/// <summary>Tells the author of a template what the node in this field has to carry.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredInterfaceAttribute(Type requiredType) : Attribute
{
    public Type RequiredType { get; } = requiredType;
}
