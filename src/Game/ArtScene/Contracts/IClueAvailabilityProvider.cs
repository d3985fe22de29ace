namespace Orvane.ArtScene;

/// <summary>Whether there is a clue to give.</summary>
public interface IClueAvailabilityProvider
{
    OrvaneEventSource<bool> OnIsAvailableChanged { get; set; }
    OrvaneEventSource<bool> OnIsSoonAvailableChanged { get; set; }
}
