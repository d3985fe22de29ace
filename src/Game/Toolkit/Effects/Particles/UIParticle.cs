using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public enum ParticleType
{
    Star = 0,
    WhiteStar = 1,
}

/// <summary>One small picture that flies over the menu.</summary>
public class UIParticle : PoolingObject<UIParticle>
{
    [Field] private Image image = null!;

    public Image Image => image;

    protected override void BeforeGetFromPool() => Node.SetActive(true);

    protected override void BeforeReturnToPool() => Node.SetActive(false);
}

public class UIParticlesPool : Pool<UIParticle>;
