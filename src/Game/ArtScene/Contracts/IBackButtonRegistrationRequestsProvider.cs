namespace Orvane.ArtScene;

/// <summary>Asks the art scene for the back button, while something is open that it should close.</summary>
public interface IBackButtonRegistrationRequestsProvider
{
    OrvaneEventSource<Action> OnRegistrationRequested { get; set; }
    OrvaneEventSource<Action> OnUnregistrationRequested { get; set; }
    OrvaneEventSource<bool> OnChangeAvailabilityRequested { get; set; }
    OrvaneEventSource<bool> OnChangeBackButtonVisibilityRequested { get; set; }
}
