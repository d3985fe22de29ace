namespace Orvane.Library;

/// <summary>Marks a configuration record: the small, immutable settings of one feature.</summary>
public interface IConfig;
