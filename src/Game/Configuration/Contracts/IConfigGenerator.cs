namespace Orvane.Configuration;

/// <summary>Makes one kind of configuration record: its values are resolved once at start, the record on each look-up.</summary>
public interface IConfigGenerator
{
    IConfig? GetConfig();

    void CreateConfig();

    /// <summary>False when a built-in value or a fallback variant stands in for a configured one.</summary>
    bool CheckConfigResolveAsExpected();
}
