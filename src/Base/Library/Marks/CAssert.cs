using System.Runtime.CompilerServices;

namespace Orvane.Library;

/// <summary>States what must hold for the code that follows to make sense.</summary>
public static class CAssert
{
    public static void That(bool condition, [CallerLineNumber] int lineNumber = 0, [CallerMemberName] string memberName = "Unknown")
    {
        if (!condition) throw new OrvaneAssertException($"Assertion failed at line {lineNumber} in {memberName}");
    }
}

public sealed class OrvaneAssertException(string message) : Exception(message);

/// <summary>A choice over an enumeration has no branch for this value.</summary>
public sealed class UnexpectedEnumValueException<T>(T value)
    : ArgumentException($"Value '{value}' of enum '{typeof(T).Name}' is not supported") where T : struct, Enum;
