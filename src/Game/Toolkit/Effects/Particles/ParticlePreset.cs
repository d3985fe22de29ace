using Orvane.Engine;

namespace Orvane.Toolkit;

public enum ParticlePresetType
{
    LittleStar = 0,
    BigStar = 1,
    WhiteStar = 2,
    WhiteStartAroundPlayCircle = 3,
}

/// <summary>How particles of one kind move. Speeds are units a frame on a screen 360 units wide.</summary>
public class ParticlePreset
{
    [Field] public RandomFloat speed;
    [Field] public RandomFloat duration;
    [Field] public RandomFloat startScale;
    [Field] public RandomFloat endScale;
    [Field] public Curve alphaCurve = new();
}

public class ParticlePresetWithType
{
    // In files "type" names a class.
    [Field("kind")] public ParticlePresetType type;
    [Field] public ParticlePreset preset = new();
}

public class ParticlePoolWithType
{
    [Field("kind")] public ParticleType type;
    [Field] public UIParticlesPool pool = null!;
}
