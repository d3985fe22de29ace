namespace Orvane.Engine;

/// <summary>Lets a scene, template or data asset preset the field or property, private ones included.</summary>
/// <param name="formerName">The name under which older asset files still hold the value.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FieldAttribute(string? formerName = null) : Attribute
{
    public string? FormerName { get; } = formerName;
}
