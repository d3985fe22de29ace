namespace Orvane.Engine;

/// <summary>A mistake in an asset file: the message names file, line and element, and what was expected.</summary>
public sealed class AssetException(string message, Exception? cause = null) : Exception(message, cause);
