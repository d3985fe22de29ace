/*
 * Gives contradictory input an exception type of its own, so that it can be caught separately.
 */
namespace Orvane.Framework.UserInterface.Input.InputController.UseCases.Exceptions;

/// <summary>The input contradicts itself.</summary>
public class SanityException : Exception
{
    public SanityException()
    {
    }

    public SanityException(string message) : base(message)
    {
    }
}
