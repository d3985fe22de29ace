using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Flies small pictures over the menu, such as the stars around a button.</summary>
public class UIParticlesEngine : Singleton<UIParticlesEngine>
{
    [Field] private List<ParticlePoolWithType> particlesPools = [];
    [Field] private List<ParticlePresetWithType> particlesPresets = [];

    private Dictionary<ParticleType, UIParticlesPool> pools = [];
    private Dictionary<ParticlePresetType, ParticlePreset> presets = [];
    private List<ParticleInUse> particles = [];

    public new void Initialize()
    {
        particles = [];
        pools = [];
        presets = [];
        foreach (var entry in particlesPools) pools[entry.type] = entry.pool;
        foreach (var entry in particlesPresets) presets[entry.type] = entry.preset;
    }

    /// <summary>In any direction.</summary>
    public void Fire(ParticleType type, ParticlePresetType presetType, Vector3 startPosition) =>
        Fire(type, presetType, startPosition, Directions.Random());

    public void Fire(ParticleType type, ParticlePresetType presetType, Vector3 startPosition, Vector2 direction)
    {
        var particle = GetParticle(type);
        var preset = GetPreset(presetType);
        if (particle == null || preset is null)
        {
            Log.Error("Not available particle type. " + type);
            if (particle != null) particle.ReturnToPool();
            return;
        }

        particles.Add(new ParticleInUse(particle, preset, startPosition with { Z = 0 }, new Vector3(direction, 0)));
    }

    public UIParticle? GetParticle(ParticleType type)
    {
        if (!pools.TryGetValue(type, out var pool))
        {
            Log.Error("Not available particle type. " + type);
            return null;
        }

        var particle = pool.GetObject();
        particle.Node.SetParent(Node);
        return particle;
    }

    public ParticlePreset? GetPreset(ParticlePresetType presetType)
    {
        if (presets.TryGetValue(presetType, out var preset)) return preset;

        Log.Error("Not available preset type. " + presetType);
        return null;
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < particles.Count; i++)
        {
            particles[i].Step();
            if (!particles[i].IsFinished) continue;

            particles[i].Dispose();
            particles.RemoveAt(i--);
        }
    }
}

internal static class Directions
{
    /// <summary>A unit vector; all directions are as likely.</summary>
    public static Vector2 Random()
    {
        var angle = Chance.Shared.Range(0, MathF.Tau);
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
