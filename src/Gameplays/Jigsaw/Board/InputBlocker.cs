namespace Orvane.Gameplays.Jigsaw;

/// <summary>Keeps the player's hands off while the game plays itself, and offers a button to stop that.</summary>
public interface IInputBlocker
{
    OrvaneEventSource OnStopClicked { get; set; }
    bool IsBlocked { get; }

    void Block();
    void Unblock();
}

public sealed class InputBlocker : IInputBlocker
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

        blockerViewInstance = PuzzleAssets.Instantiate<InputBlockerView>(nameof(InputBlocker));
        blockerViewInstance.OnCloseButtonClicked.AddListener(OnStopClicked.Invoke);
    }

    public void Unblock()
    {
        if (IsBlocked) EngineObject.Destroy(blockerViewInstance!.Node);
        else Log.Error("No instance of input blocker");
        blockerViewInstance = null;
    }
}

public sealed class InputBlockerView : Component
{
    [Field] private Button closeBUtton = null!;

    public Signal OnCloseButtonClicked => closeBUtton.Clicked;
}
