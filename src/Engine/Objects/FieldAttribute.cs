namespace Orvane.Engine;

/// <summary>Lets a scene, template or data asset preset the field or property, private ones included.</summary>
/// <param name="otherName">Another name that asset files may use for it: a plainer one, or one that older files hold.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FieldAttribute(string? otherName = null) : Attribute
{
    public string? OtherName { get; } = otherName;
}
