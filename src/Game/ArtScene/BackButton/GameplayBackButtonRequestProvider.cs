namespace Orvane.ArtScene;

/// <summary>Lets a gameplay use the back button, until this is disposed.</summary>
public sealed class GameplayBackButtonRequestProvider : OrvaneObject
{
    public void ConnectRegistrationRequest(IStackedBackButton stackedBackButton, IBackButtonRegistrationRequestsProvider requests)
    {
        requests.OnRegistrationRequested += CreateHandler<Action>(stackedBackButton.AddAction);
        requests.OnUnregistrationRequested += CreateHandler<Action>(stackedBackButton.RemoveAction);
        requests.OnChangeAvailabilityRequested += CreateHandler<bool>(stackedBackButton.SwitchBackButtonState);
        requests.OnChangeBackButtonVisibilityRequested += CreateHandler<bool>(isVisible =>
        {
            if (isVisible) stackedBackButton.ShowButton();
            else stackedBackButton.HideButton();
        });
    }
}
