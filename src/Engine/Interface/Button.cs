namespace Orvane.Engine.Interface;

/// <summary>Can be pressed. Its click listeners run in the order in which they came.</summary>
public class Button : Control, IPointerClick
{
    private TaskCompletionSource? nextClick;

    /// <summary>Whether it is what a player who presses Enter means. Who hears that key has to ask for it.</summary>
    [Field] public bool AnswersEnter { get; set; }

    /// <summary>In templates, the name of a component's method such as "#tile.OnArtTileButton".</summary>
    [Field] public Signal Clicked { get; } = new();

    public void OnPointerClick(Press press)
    {
        if (CanReact) Click();
    }

    /// <summary>Raises the click by code, whatever the state.</summary>
    public void Click()
    {
        Clicked.Invoke();
        var waiting = nextClick;
        nextClick = null;
        waiting?.TrySetResult();
    }

    /// <summary>Ends with the next click, never with one that has been.</summary>
    public Task NextClick(CancellationToken token = default) => (nextClick ??= new TaskCompletionSource()).Task.WithCancellation(token);
}
