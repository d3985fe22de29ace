namespace Orvane.Gameplays.DiamondPainting;

/// <summary>The wall with its lamp. Lengths of lamp and ways are in units of the room.</summary>
public sealed class DiamondFinishAnimation : FinishWallView
{
    // Over the wall, which lies over the gems.
    private const float HangingHeight = 0.6f;

    [Field] private Node _lamp = null!;
    [Field] private Vector3 frameStart = new(0, 60, -260);
    [Field] private Vector3 lampStart = new(0, 20, 120);
    [Field] private float lampAbovePicture = 21;
    [Field] private float halfTube = 20;
    [Field] private Curve frameMoveY = new(new(0, 0), new(0.571868f, 0.7403813f, 1.863957f, 1.863957f), new(1, 1));
    [Field] private Curve frameMoveZ = new(new(0, 0), new(0.5018795f, 0.9431839f, 0.7522979f, 0.7522979f), new(1, 1));
    [Field] private Curve spotLightStrength = new(new(0, 0), new(0.04f, 0.65f, 0.6294321f, 0.6294321f), new(1, 1));
    [Field] private Curve _easeCurve = Curve.EaseInOut();

    public Task PlayWallEntryAnimation(float duration, Bounds bounds) => PullBack(duration, bounds, time => SetWallReveal(_easeCurve.Evaluate(time)));

    public async Task PlayElementsEntryAnimation(Bounds bounds)
    {
        var place = bounds.Center with { Y = HangingHeight };
        var lampPlace = place with { Z = bounds.Max.Z + lampAbovePicture * Unit };
        _wall.Material!.SetVector("_Lamp", new Vector4(lampPlace.X / Unit, lampPlace.Z / Unit, halfTube, 0));
        _lamp.LocalScale = new Vector3(Unit);
        _lamp.SetActive(true);
        await RunAnimation(0.8f, time => _lamp.Position = lampPlace + lampStart * Unit * (1 - _easeCurve.Evaluate(time)));

        _frame.SetActive(true);
        const float seconds = 1.9f;
        await RunAnimation(seconds, time => _frame.Position =
            place + frameStart * Unit * new Vector3(0, 1 - frameMoveY.Evaluate(time * seconds), 1 - frameMoveZ.Evaluate(time * seconds)));
        await RunAnimation(1, time => _wall.Material.SetFloat("_Strength_Factor", spotLightStrength.Evaluate(time)));
        await Async.Delay(0.5f);
    }
}
