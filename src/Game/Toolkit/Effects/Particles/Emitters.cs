using System.Numerics;

namespace Orvane.Toolkit;

public static class Single
{
    public static void Fire(ParticleType type, ParticlePresetType preset, Vector3 position) =>
        UIParticlesEngine.Instance!.Fire(type, preset, position);
}

public static class Burst
{
    public static void FromPoint(ParticleType type, ParticlePresetType preset, Vector3 position, RandomInt count)
    {
        for (var left = count.Value; left > 0; left--) UIParticlesEngine.Instance!.Fire(type, preset, position);
    }

    /// <summary>From a circle outwards; the radius is that on a screen 360 units wide.</summary>
    public static void FromSphereEdge(ParticleType type, ParticlePresetType preset, Vector3 position, float radius, RandomInt count)
    {
        for (var left = count.Value; left > 0; left--)
        {
            var direction = Directions.Random();
            UIParticlesEngine.Instance!.Fire(type, preset, position + new Vector3(Common.ScreenFactor * radius * direction, 0), direction);
        }
    }
}
