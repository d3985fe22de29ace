namespace Orvane.Gameplays.Jigsaw;

public interface IInstantModeController
{
    OrvaneEventSource<bool> OnStateToggled { get; set; }
    bool IsEnabled { get; }

    void ToggleMode(bool value);
}

public interface IInstantModeStack
{
    OrvaneEventSource<PieceID> OnPieceHidden { get; set; }
    IReadOnlyList<PieceID> PiecesPlacedStack { get; }
    IReadOnlyList<PieceID> PiecesHiddenStack { get; }

    void AddToStack(PieceID id);
}

/// <summary>A mode for developers: taps fill slots, and a button takes the last piece back.</summary>
public interface IInstantMode : IInstantModeController, IInstantModeStack;

public sealed class InstantModeController : IInstantMode
{
    private readonly List<PieceID> piecesAdded = [], piecesHidden = [];
    private Node? backButton;

    public OrvaneEventSource<bool> OnStateToggled { get; set; } = new();
    public OrvaneEventSource<PieceID> OnPieceHidden { get; set; } = new();
    public bool IsEnabled { get; private set; }
    public IReadOnlyList<PieceID> PiecesPlacedStack => piecesAdded;
    public IReadOnlyList<PieceID> PiecesHiddenStack => piecesHidden;

    /// <summary>Those who hear of the switching off still see the stacks.</summary>
    public void ToggleMode(bool value)
    {
        IsEnabled = value;
        OnStateToggled.Invoke(value);
        EngineObject.Destroy(backButton);
        if (value)
        {
            backButton = PuzzleAssets.Load<Template>("BackButtonCanvas").Instantiate();
            backButton.GetInChildren<Button>()!.Clicked.AddListener(TakeBack);
            return;
        }

        piecesAdded.Clear();
        piecesHidden.Clear();
    }

    public void AddToStack(PieceID id)
    {
        piecesAdded.Add(id);
        piecesHidden.Remove(id);
    }

    private void TakeBack()
    {
        if (piecesAdded is not [.., var last]) return;

        piecesAdded.RemoveLast();
        piecesHidden.Add(last);
        OnPieceHidden.Invoke(last);
    }
}

public static class InstantModeFactory
{
    public static IInstantMode Create() => new InstantModeController();
}
