namespace Orvane.Services;

public interface IIntentMessageProvider
{
    /// <summary>What a developer started the application with, already deciphered; empty without a message.</summary>
    string IntentMessage { get; }
}
