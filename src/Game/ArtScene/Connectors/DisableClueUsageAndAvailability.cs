/*
 * Answers clue requests with nothing: UseClue is empty, and this class raises neither availability
 * event.
 */
namespace Orvane.ArtScene;

/// <summary>For a gameplay without clues.</summary>
public sealed class DisableClueUsageAndAvailability : IClueUsage, IClueAvailabilityProvider
{
    public OrvaneEventSource<bool> OnIsAvailableChanged { get; set; } = new();
    public OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; } = new();

    public void UseClue() { }
}
