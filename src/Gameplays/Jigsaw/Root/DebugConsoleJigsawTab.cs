using Orvane.Tools;

namespace Orvane.Gameplays.Jigsaw;

/// <summary>The console's page for the open jigsaw: the instant mode, and a game that plays itself to the end.</summary>
public sealed class DebugConsoleJigsawTab : Behaviour
{
    [Field] private Toggle instantMode = null!;
    [Field] private Button autoplay = null!;

    private Builder? builder;

    public void SetInstantMode(bool isOn) => builder?.Components?.InstantMode.ToggleMode(isOn);

    public void Autoplay()
    {
        builder?.Components?.RandomAutoplayerMode.PlayRandom(new Dictionary<string, int>
        {
            [nameof(RandomValues.MoveCameraProbability)] = 10,
            [nameof(RandomValues.MoveScrollProbability)] = 15,
            [nameof(RandomValues.PlaceCorrectlyProbability)] = 70,
            [nameof(RandomValues.PlaceIncorrectlyProbability)] = 5,
            [nameof(RandomValues.PercentagePiecesToPlay)] = 100,
            [nameof(RandomValues.RandomSeed)] = GameTime.FrameCount,
        });
        this.CloseConsole();
    }

    protected override void OnEnabled() => builder = Node.FindComponents<Builder>().FirstOrDefault();

    protected override void OnUpdate()
    {
        var parts = builder != null ? builder.Components : null;
        var isInstant = parts is { InstantMode.IsEnabled: true };
        instantMode.SetSilently(isInstant);
        instantMode.IsInteractable = parts is { InputBlocker.IsBlocked: false };
        autoplay.IsInteractable = instantMode.IsInteractable && !isInstant;
    }
}
