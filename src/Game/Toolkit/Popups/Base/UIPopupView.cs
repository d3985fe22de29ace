namespace Orvane.Toolkit;

/// <summary>The logic of a popup, beside the <see cref="GenericUIPopup"/> on the root of its template.</summary>
public abstract class UIPopupView : OrvaneSceneObject
{
    protected IUIPopupController UIPopup { get; private set; } = null!;

    protected GenericUIPopup GenericComponent { get; private set; } = null!;

    protected override void OnWake()
    {
        base.OnWake();
        GenericComponent = Get<GenericUIPopup>()
            ?? throw new InvalidOperationException("Popup prefab root should have GenericUIPopup class or other class inheriting from UIPopup");
        UIPopup = GenericComponent;
    }
}
