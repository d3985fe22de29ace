using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>What the back key does on a screen. Stored by number.</summary>
public enum BackButtonActionType
{
    ButtonAction = 0,
    ExitGame = 1,

    /// <summary>The key is taken, and nothing happens.</summary>
    DoNothing = 2,
}

/// <summary>Lets the back key act on its screen element while that is enabled and nothing later lies in front.</summary>
public sealed class BackButtonSupport : OrvaneSceneObject
{
    [Field("action")] private BackButtonActionType backButtonActionType;
    [Field] private Button? button;

    /// <summary>For what comes by itself: a key that was meant for what lies below must not close it unseen.</summary>
    [Field] private float secondsHeldBack;

    [Inject] private readonly IBackButtonController _backButtonController = null!;
    private double enabledAt;

    /// <summary>For what lies above the whole application, like an ad: nothing that opens beneath it gets the key.</summary>
    [Field] public bool StaysInFront { get; private set; }

    public bool ShouldShowButtonInInspector => backButtonActionType == BackButtonActionType.ButtonAction;

    /// <summary>Whether the key would do something here now.</summary>
    public new bool IsActiveAndEnabled => button != null && button.IsActiveAndEnabled
        || backButtonActionType is BackButtonActionType.ExitGame or BackButtonActionType.DoNothing && base.IsActiveAndEnabled;

    public bool IsHeldBack => GameTime.UnscaledNow - enabledAt < secondsHeldBack;

    /// <summary>Whether it belongs to a popup.</summary>
    public bool OutlivesScenes => this != null && (StaysInFront || Node.GetInParents<PopupCanvas>(includeInactive: true) != null);

    /// <summary>The button that is pressed when the template names none.</summary>
    public void SetUsualButton(Button usualButton)
    {
        if (ShouldShowButtonInInspector && button == null) button = usualButton;
    }

    public void Invoke()
    {
        if (IsHeldBack) return;

        switch (backButtonActionType)
        {
            case BackButtonActionType.ButtonAction:
                if (button == null || !button.IsActiveAndEnabled || !button.IsInteractable) return;

                LogAction();
                button.Click();
                break;
            case BackButtonActionType.ExitGame:
                LogAction();
                using (var beforeQuit = CreateUseCase<IBeforeQuit>()) beforeQuit.Run();
                SystemActions.Quit();
                break;
            case BackButtonActionType.DoNothing:
                LogAction();
                break;
            default:
                OVL.Error($"Unsupported action: {backButtonActionType}");
                break;
        }
    }

    protected override void OnEnabled()
    {
        enabledAt = GameTime.UnscaledNow;
        _backButtonController.Register(this);
    }

    protected override void OnDisabled() => _backButtonController.UnRegister(this);

    private void LogAction() => OVL.Debug($"{backButtonActionType}: {Name}");
}
