namespace Orvane.Library;

/// <summary>
/// A field that is filled before the constructor of its class runs: with the service of its type, or with the
/// configuration record of its type. Declare it as <c>[Inject] private readonly IClock _clock = null!;</c>
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class Inject : Attribute;

/// <summary>A field or property whose value is disposed together with its owner; of a list, each element.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AutoDispose : Attribute;

/// <summary>The module under which instances of the class write to the log.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LogModule(string moduleName) : Attribute
{
    public string ModuleName { get; } = moduleName;
}
