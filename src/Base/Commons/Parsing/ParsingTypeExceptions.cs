namespace Orvane.Commons;

/// <summary>Values of the type cannot be written as text.</summary>
public sealed class ParsingTypeToStringException(string? typeName) : Exception("No defined parser for type: " + typeName);

/// <summary>Values of the type cannot be read from text.</summary>
public sealed class ParsingTypeFromStringException(string? typeName) : Exception("No defined parser for type: " + typeName);
