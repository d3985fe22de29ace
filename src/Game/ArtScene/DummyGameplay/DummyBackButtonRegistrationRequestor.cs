/*
 * Drives the back button of the art scene by hand. Public methods raise the request events, and
 * the scene that listens decides what becomes of them. The last requested availability and
 * visibility are remembered here, so that the toggles can ask for the opposite.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Its back action turns an image from blue to cyan and back.</summary>
public sealed class DummyBackButtonRegistrationRequestor : OrvaneSceneObject, IBackButtonRegistrationRequestsProvider
{
    private static readonly Color Blue = new(0, 0, 1);
    private static readonly Color Cyan = new(0, 1, 1);

    [Field] private Image _image = null!;
    /// <summary>
    /// Both states begin as true without an event, so the first toggle asks for false.
    /// </summary>
    private bool isEnabled = true;
    private bool isVisible = true;

    public OrvaneEventSource<Action> OnRegistrationRequested { get; set; } = new();
    public OrvaneEventSource<Action> OnUnregistrationRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeAvailabilityRequested { get; set; } = new();
    public OrvaneEventSource<bool> OnChangeBackButtonVisibilityRequested { get; set; } = new();

    public void OnButtonRequest() => OnRegistrationRequested.Invoke(ChangeImageColor);
    /// <summary>
    /// Names the same method on the same object as the registration does. The two delegates
    /// therefore compare equal, which a lambda written out in each place would not.
    /// </summary>
    public void OnButtonUnregister() => OnUnregistrationRequested.Invoke(ChangeImageColor);
    public void ChangeBackButtonState(bool isEnable) => OnChangeAvailabilityRequested.Invoke(isEnabled = isEnable);
    /// <summary>
    /// The parameter hides the field, hence "this". The new value is stored before the listeners
    /// run.
    /// </summary>
    public void ChangeBackButtonVisibility(bool isVisible) => OnChangeBackButtonVisibilityRequested.Invoke(this.isVisible = isVisible);
    public void ToggleBackButtonState() => ChangeBackButtonState(!isEnabled);
    public void ToggleBackButtonVisibility() => ChangeBackButtonVisibility(!isVisible);

    /// <summary>
    /// Any colour other than Blue turns to Blue, so an image that starts with a third colour joins
    /// the alternation there.
    /// </summary>
    private void ChangeImageColor() => _image.Color = _image.Color == Blue ? Cyan : Blue;
}
