using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Asks the art scene for its back button.</summary>
public sealed class BackButtonRegistrationRequestor : IBackButtonRegistrationRequestsProvider
{
    public OrvaneEventSource<Action> OnRegistrationRequested { get; set; } = new();
    public OrvaneEventSource<Action> OnUnregistrationRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeAvailabilityRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeBackButtonVisibilityRequested { get; set; } = new();

    public void CallOnRegistrationRequested(Action callback) => OnRegistrationRequested.Invoke(callback);
    public void CallUnregistrationRequested(Action callback) => OnUnregistrationRequested.Invoke(callback);
    public void ChangeBackButtonState(bool isEnabled) => OnChangeAvailabilityRequested.Invoke(isEnabled);
    public void ChangeBackButtonVisibility(bool isVisible) => OnChangeBackButtonVisibilityRequested.Invoke(isVisible);
}
