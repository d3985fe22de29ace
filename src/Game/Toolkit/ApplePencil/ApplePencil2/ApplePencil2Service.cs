/*
 * Holds the stylus preferences and spreads the stylus events. ApplePencil2Service builds the
 * chain: the input provider feeds the controller, which feeds ApplePencil2Data with touches and
 * ApplePencil2EventsSubject with double taps. The chosen action and the flag for a stylus once
 * used live in Preferences, and the service passes a change on to the object that acts on it.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

public interface IChangeApplePencilSettings
{
    DoubleTapCustomAction GetCustomAction();
    DoubleTapSystemAction SystemAction { get; }

    /// <summary>Once true, it stays so.</summary>
    bool WasApplePencilEverConnected { get; set; }

    /// <summary>Whether the application may answer the double tap itself.</summary>
    bool CouldUseCustomInput { get; }

    void OnApplePenDetected();
    void SetCustomAction(DoubleTapCustomAction customAction);
}

/// <summary>Calls back at a double tap, if the player has chosen that action for it.</summary>
public interface IApplePencilActions
{
    void AddActionOnDoubleTap(Action callback, DoubleTapCustomAction customAction);
    void RemoveActionOnDoubleTap(Action callback, DoubleTapCustomAction customAction);
}

/// <summary>The last touch of the stylus.</summary>
public interface ICurrentTouchProvider
{
    Pen CurrentTouchInfo { get; }
}

/// <summary>What the player has chosen for the stylus, and whether one was ever used here.</summary>
[AutoRegister]
public sealed class ApplePencil2Service : OrvaneObject, IChangeApplePencilSettings, IApplePencilActions, ICurrentTouchProvider
{
    /// <summary>
    /// Changing the text of either key would lose what players have stored; the second differs from
    /// its constant's name.
    /// </summary>
    private const string CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY = "CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY";
    private const string WAS_APPLE_PENCIL_EVER_CONNECTED_KEY = "WAS_APPLE_PENCIL_CONNECTED_KEY";
    private const DoubleTapCustomAction DEFAULT_CUSTOM_ACTION = DoubleTapCustomAction.Off;

    [AutoDispose] private readonly OrvaneApplePencil2InputProvider _orvaneApplePencil2InputProvider;
    [AutoDispose] private readonly ApplePencil2Controller _applePencilController;
    [AutoDispose] private readonly ApplePencil2Data data;
    [AutoDispose] private readonly ApplePencil2EventsSubject _applePencil2EventsSubject;
    /// <summary>
    /// Null until the flag is first read or set.
    /// </summary>
    private bool? wasApplePencilEverConnected;

    public ApplePencil2Service()
    {
        // The order matters: the controller needs the provider, and the last two need the
        // controller. The flag's getter may run before the provider exists, as it touches only
        // Preferences; the setter may not.
        _orvaneApplePencil2InputProvider = new OrvaneApplePencil2InputProvider(WasApplePencilEverConnected);
        _applePencilController = new ApplePencil2Controller(_orvaneApplePencil2InputProvider, GetCustomAction());
        data = new ApplePencil2Data(_applePencilController);
        _applePencil2EventsSubject = new ApplePencil2EventsSubject(_applePencilController);
    }

    public DoubleTapSystemAction SystemAction => _orvaneApplePencil2InputProvider.GetSystemPencilDoubleTapAction();

    public bool WasApplePencilEverConnected
    {
        get => wasApplePencilEverConnected ??= Preferences.GetInt(WAS_APPLE_PENCIL_EVER_CONNECTED_KEY) != 0;
        set
        {
            // False is ignored without an error. Each true, even a repeated one, is stored and
            // told to the provider.
            if (!value) return;

            Preferences.SetInt(WAS_APPLE_PENCIL_EVER_CONNECTED_KEY, 1);
            wasApplePencilEverConnected = true;
            _orvaneApplePencil2InputProvider.OnApplePencilDetected();
        }
    }

    public bool CouldUseCustomInput => _orvaneApplePencil2InputProvider.CouldUseCustomInput();

    public Pen CurrentTouchInfo => data.CurrentTouchInfo;

    /// <summary>A stored number that stands for no action is replaced.</summary>
    public DoubleTapCustomAction GetCustomAction()
    {
        // Only 0 to 2 are defined: a stored 7 is overwritten with 0 and comes back as Off, while a
        // missing value gives Off without being written.
        var action = (DoubleTapCustomAction)Preferences.GetInt(CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY, (int)DEFAULT_CUSTOM_ACTION);
        if (Enum.IsDefined(action)) return action;

        Preferences.SetInt(CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY, (int)DEFAULT_CUSTOM_ACTION);
        return DEFAULT_CUSTOM_ACTION;
    }

    public void SetCustomAction(DoubleTapCustomAction customAction)
    {
        // Stored for the next start, then handed to the controller, which was given the stored
        // choice only when it was built.
        Preferences.SetInt(CURRENT_APPLE_PENCIL_CUSTOM_ACTION_KEY, (int)customAction);
        _applePencilController.SetCustomAction(customAction);
    }

    public void OnApplePenDetected() => WasApplePencilEverConnected = true;

    public void AddActionOnDoubleTap(Action callback, DoubleTapCustomAction customAction) => _applePencil2EventsSubject.Add(callback, customAction);

    public void RemoveActionOnDoubleTap(Action callback, DoubleTapCustomAction customAction) => _applePencil2EventsSubject.Remove(callback, customAction);
}

/// <summary>Keeps the last touch of the stylus.</summary>
public sealed class ApplePencil2Data : OrvaneObject
{
    /// <summary>
    /// Each touch replaces the last, so the ended one stays after the stylus lifts, and unreadable
    /// text leaves a cancelled one at zero.
    /// </summary>
    public ApplePencil2Data(ApplePencil2Controller controller) =>
        controller.OnTouchDataChanged.Join(CreateHandler<Pen>(touch => CurrentTouchInfo = touch));

    public Pen CurrentTouchInfo { get; private set; }
}

/// <summary>Who answers the double tap, by the action that the player has chosen.</summary>
public sealed class ApplePencil2EventsSubject : OrvaneObject
{
    private readonly Dictionary<DoubleTapCustomAction, List<Action>> doubleTapListeners = [];

    public ApplePencil2EventsSubject(ApplePencil2Controller controller) =>
        controller.OnDoubleTap.Join(CreateHandler<DoubleTapCustomAction>(OnApplePencilDoubleTap));

    public void Add(Action callback, DoubleTapCustomAction customAction)
    {
        // The list for an action is made with its first listener. A callback added twice is called
        // twice per tap, and Remove takes off one entry at a time.
        if (!doubleTapListeners.TryGetValue(customAction, out var listeners)) doubleTapListeners[customAction] = listeners = [];
        listeners.Add(callback);
    }

    public void Remove(Action callback, DoubleTapCustomAction customAction)
    {
        if (doubleTapListeners.TryGetValue(customAction, out var listeners)) listeners.Remove(callback);
    }

    public void RemoveAllActions() => doubleTapListeners.Clear();

    private void OnApplePencilDoubleTap(DoubleTapCustomAction customAction)
    {
        // An action that nobody has registered for is passed over. The loop goes by index, since
        // foreach would throw once a listener adds or removes another; one added meanwhile is
        // called in the same tap.
        if (!doubleTapListeners.TryGetValue(customAction, out var listeners)) return;

        // Listeners may come and go meanwhile.
        for (var i = 0; i < listeners.Count; i++) listeners[i]();
    }
}
