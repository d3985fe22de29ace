namespace Orvane.MultiMetaGame;

/// <summary>Whether the journey's backend knows the player: it does once it has told his status.</summary>
public interface IMultiMetaGameIdStatus
{
    /// <summary>After every status, not only the first.</summary>
    OrvaneEventSource OnStatusEverFetched { get; set; }

    bool StatusWasEverFetched { get; }
}
