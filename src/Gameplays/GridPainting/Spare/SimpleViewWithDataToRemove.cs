namespace Orvane.Gameplays.GridPainting;

/// <summary>Labels for the readings of the motion sensors. Nothing writes them yet.</summary>
public sealed class SimpleViewWithDataToRemove : OrvaneSceneObject
{
    [Field] public Text Attitude { get; set; } = null!;
    [Field] public Text Acceleration { get; set; } = null!;
    [Field] public Text Rotation { get; set; } = null!;
    [Field] public Text RotationUnbiased { get; set; } = null!;
    [Field] public Text Gravity { get; set; } = null!;
}
