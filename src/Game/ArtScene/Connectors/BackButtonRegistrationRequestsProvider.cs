/*
 * Carries the gameplay's wishes for the back button to whoever listens to the request events. Each
 * registrar method raises its matching event and stores nothing, so keeping the list of actions
 * and the button's state is up to the listener.
 */
namespace Orvane.ArtScene;

/// <summary>The gameplay's side of <see cref="IBackButtonRegistrationRequestsProvider"/>.</summary>
public interface IBackButtonRegistrar
{
    void Register(Action action);
    /// <summary>
    /// Pass the very delegate given to Register: two lambdas written alike are usually not equal,
    /// so a listener comparing them would find no match.
    /// </summary>
    void Unregister(Action action);
    void ChangeBackButtonAvailabilityState(bool state);
    void ChangeBackButtonVisibilityState(bool state);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class BackButtonRegistrationRequestsProvider : OrvaneObject, IBackButtonRegistrationRequestsProvider, IBackButtonRegistrar
{
    public OrvaneEventSource<Action> OnRegistrationRequested { get; set; } = new();
    public OrvaneEventSource<Action> OnUnregistrationRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeAvailabilityRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeBackButtonVisibilityRequested { get; set; } = new();

    public void Register(Action action) => OnRegistrationRequested.Invoke(action);
    public void Unregister(Action action) => OnUnregistrationRequested.Invoke(action);
    public void ChangeBackButtonAvailabilityState(bool state) => OnChangeAvailabilityRequested.Invoke(state);
    public void ChangeBackButtonVisibilityState(bool state) => OnChangeBackButtonVisibilityRequested.Invoke(state);
}
