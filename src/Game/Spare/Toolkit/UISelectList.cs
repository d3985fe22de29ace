/*
 * Keeps an index into a list of terms, wraps it at both ends, shows the term and reports the index
 * through an event. The derived list begins at the stored pencil setting and writes later choices
 * back. It casts directly between index and enum, so the terms must follow the order of the enum's
 * values.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Steps through choices with two buttons.</summary>
public class UISelectList : OrvaneSceneObject
{
    private const string NO_TEXTS_ERROR_STRING = "no terms defined here";

    public event Action<int> onIndexChangedEvent = static _ => { };

    [Field] private List<string> terms = [];
    [Field] private LocalisedLabel textLocalization = null!;
    [Field] private Text text = null!;
    private int currentIndex;

    public void OnNextButton() => SetIndex(currentIndex + 1);

    public void OnPreviousButton() => SetIndex(currentIndex - 1);

    public void SetIndex(int index)
    {
        // With three terms, 3 becomes 0 and -1 becomes 2.
        currentIndex = index >= terms.Count ? 0 : index < 0 ? terms.Count - 1 : index;
        Show();
        onIndexChangedEvent(currentIndex);
    }

    protected override void OnStart()
    {
        if (terms.Count == 0) text.Content = NO_TEXTS_ERROR_STRING;
        else Show();
    }

    private void Show()
    {
        // With no terms the index can be 0 or -1, and neither may be looked up.
        if (terms.Count > 0) textLocalization.Term = terms[currentIndex];
    }
}

/// <summary>The choice for the double tap as a list to step through.</summary>
public sealed class UIApplePencil2SettingsCustomActionSelect : UISelectList
{
    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;

    protected override void OnWake()
    {
        base.OnWake();
        // Comes before the subscription, so that showing the stored choice does not write it back.
        SetIndex((int)_changeApplePencilSettings.GetCustomAction());
        onIndexChangedEvent += OnIndexChangedAction;
    }

    protected override void OnDestroyed()
    {
        onIndexChangedEvent -= OnIndexChangedAction;
        base.OnDestroyed();
    }

    private void OnIndexChangedAction(int index) => _changeApplePencilSettings.SetCustomAction((DoubleTapCustomAction)index);
}
