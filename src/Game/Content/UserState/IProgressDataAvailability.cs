namespace Orvane.Content;

/// <summary>Answered by the gameplay: whether the files that hold the player's work on an art are on the device.</summary>
public interface IProgressDataAvailability
{
    bool IsProgressDataAvailable(string artId);
}

/// <summary>The answer for a game whose gameplay has none.</summary>
[AutoRegister]
public class ProgressDataAvailability : OrvaneObject, IProgressDataAvailability
{
    public bool IsProgressDataAvailable(string artId) => true;
}
