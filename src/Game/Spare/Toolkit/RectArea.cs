/*
 * Calls Fire as often as a single reading of the count says, each time at a new random point.
 */
using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public static class RectArea
{
    public static void Fire(ParticleType type, ParticlePresetType preset, Rect rect, RandomInt count)
    {
        for (var left = count.Value; left > 0; left--)
            UIParticlesEngine.Instance!.Fire(type, preset, new Vector3(rect.RandomPositionInside(), 0));
    }
}
