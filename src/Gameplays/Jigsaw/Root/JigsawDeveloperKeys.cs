namespace Orvane.Gameplays.Jigsaw;

/// <summary>With --developer: M switches the instant mode, and A lets the game play itself to the end.</summary>
public sealed class JigsawDeveloperKeys : Behaviour
{
    [Field] private Builder builder = null!;

    protected override void OnWake() => Enabled = Device.IsDeveloper;

    protected override void OnUpdate()
    {
        if (builder.Components is not { InputBlocker.IsBlocked: false } parts) return;

        if (Input.WentDown(Key.M)) parts.InstantMode.ToggleMode(!parts.InstantMode.IsEnabled);
        if (!Input.WentDown(Key.A) || parts.InstantMode.IsEnabled) return;

        parts.RandomAutoplayerMode.PlayRandom(new Dictionary<string, int>
        {
            [nameof(RandomValues.MoveCameraProbability)] = 10,
            [nameof(RandomValues.MoveScrollProbability)] = 15,
            [nameof(RandomValues.PlaceCorrectlyProbability)] = 70,
            [nameof(RandomValues.PlaceIncorrectlyProbability)] = 5,
            [nameof(RandomValues.PercentagePiecesToPlay)] = 100,
            [nameof(RandomValues.RandomSeed)] = GameTime.FrameCount,
        });
    }
}
