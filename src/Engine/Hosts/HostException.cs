namespace Orvane.Engine;

/// <summary>Why the program cannot run or go on, in one sentence that says what to do. The program ends with it.</summary>
public sealed class HostException(string message, Exception? cause = null) : Exception(message, cause);
