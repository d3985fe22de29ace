namespace Orvane.Gameplays.Jigsaw;

/// <summary>Keeps the player's hands off while the game plays itself, and offers a button to stop that.</summary>
public interface IInputBlocker
{
    OrvaneEventSource OnStopClicked { get; set; }
    bool IsBlocked { get; }

    void Block();
    void Unblock();
}

public sealed class InputBlocker(Template blockerViewTemplate) : IInputBlocker
{
    private InputBlockerView? blockerViewInstance;

    public OrvaneEventSource OnStopClicked { get; set; } = new();
    public bool IsBlocked => blockerViewInstance != null;

    public void Block()
    {
        if (IsBlocked)
        {
            Log.Error("InputBlocker already exists");
            return;
        }

        blockerViewInstance = blockerViewTemplate.Instantiate<InputBlockerView>();
        blockerViewInstance.SetBlocking(true);
        blockerViewInstance.OnCloseButtonClicked.AddListener(OnStopClicked.Invoke);
    }

    public void Unblock()
    {
        if (blockerViewInstance == null)
        {
            Log.Error("No instance of input blocker");
            return;
        }

        blockerViewInstance.SetBlocking(false);
        EngineObject.Destroy(blockerViewInstance.Node);
        blockerViewInstance = null;
    }
}

public sealed class InputBlockerView : Component
{
    [Field] private Button closeBUtton = null!;
    [Field] private Image overlayBlocker = null!;

    public Signal OnCloseButtonClicked => closeBUtton.Clicked;

    public void SetBlocking(bool isBlocking) => overlayBlocker.Enabled = isBlocking;
}

public static class InputBlockerFactory
{
    public static IInputBlocker Create() => new InputBlocker(PuzzleAssets.Load<Template>(nameof(InputBlocker)));
}
