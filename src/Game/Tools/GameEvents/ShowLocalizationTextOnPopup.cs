using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>Shows in the popup of an event what a translator types, so that its length can be judged.</summary>
public sealed class ShowLocalizationTextOnPopup : Behaviour
{
    [Field] private TextEntry titleInput = null!;
    [Field] private TextEntry startedInput = null!;
    [Field] private TextEntry descriptionInput = null!;
    [Field] private TextEntry buttonInput = null!;
    [Field] private TextEntry timerInput = null!;
    [Field] private Text title = null!;
    [Field] private Text started = null!;
    [Field] private Text description = null!;
    [Field] private Text button = null!;
    [Field] private Text timer = null!;

    private readonly List<(TextEntry Input, Action<string> Show)> connections = [];

    protected override void OnWake()
    {
        Connect(titleInput, title);
        Connect(startedInput, started);
        Connect(descriptionInput, description);
        Connect(buttonInput, button);
        Connect(timerInput, timer);
    }

    protected override void OnDestroyed()
    {
        foreach (var (input, show) in connections) input.Changed.RemoveListener(show);
    }

    private void Connect(TextEntry input, Text label)
    {
        Action<string> show = text => label.Content = text;
        input.Changed.AddListener(show);
        connections.Add((input, show));
    }
}
