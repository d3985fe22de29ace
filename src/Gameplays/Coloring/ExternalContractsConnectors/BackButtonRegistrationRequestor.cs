using Orvane.ArtScene;

namespace Orvane.Gameplays.Coloring;

/// <summary>Asks the art scene for its back button.</summary>
public sealed class BackButtonRegistrationRequestor : BackButtonRegistrationRequestsProvider
{
    public void CallOnRegistrationRequested(Action callback) => Register(callback);
    public void CallUnregistrationRequested(Action callback) => Unregister(callback);
    public void ChangeBackButtonState(bool isEnabled) => ChangeBackButtonAvailabilityState(isEnabled);
    public void ChangeBackButtonVisibility(bool isVisible) => ChangeBackButtonVisibilityState(isVisible);
}
