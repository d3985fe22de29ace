using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>A particle on its way.</summary>
internal sealed class ParticleInUse
{
    private readonly UIParticle particle;
    private readonly float duration;
    private readonly Vector3 direction;
    private readonly float speed;
    private readonly float startScale;
    private readonly float endScale;
    private readonly ParticlePreset preset;
    private readonly Action<UIParticle>? onEndCallback;
    private float phase;

    public ParticleInUse(UIParticle particle, ParticlePreset preset, Vector3 startPosition, Vector3 direction, Action<UIParticle>? onEndCallback = null)
    {
        this.particle = particle;
        this.preset = preset;
        this.direction = direction;
        this.onEndCallback = onEndCallback;
        duration = preset.duration.Value;
        speed = preset.speed.Value * Common.ScreenFactor;
        startScale = preset.startScale.Value;
        endScale = preset.endScale.Value;
        Position = startPosition;
    }

    public bool IsFinished => phase >= 1;

    public Vector3 Position { get => particle.Node.Position; set => particle.Node.Position = value; }
    public float Scale { get => particle.Node.LocalScale.X; set => particle.Node.LocalScale = new Vector3(value); }
    public float Alpha { get => particle.Image.Alpha; set => particle.Image.Alpha = value; }

    /// <summary>Moves by its speed a frame, however long the frame was.</summary>
    public void Step()
    {
        Position += direction * speed;
        phase += GameTime.Delta / duration;
        Scale = startScale + (endScale - startScale) * Math.Clamp(phase, 0, 1);
        Alpha = Math.Clamp(preset.alphaCurve.Evaluate(phase), 0, 1);
    }

    public void Dispose()
    {
        particle.ReturnToPool();
        onEndCallback?.Invoke(particle);
    }
}

internal static class Common
{
    /// <summary>Real units for one on a screen 360 units wide.</summary>
    public static float ScreenFactor => Screen.PhoneWidth / 360f;
}
