using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The side to which a star swerves on its way.</summary>
public enum NoiseDirection
{
    Left = 0,
    Right = 1,
    Both = 2,
}

public enum FlyingStartDestination
{
    ObjectCenter = 0,
    RandomPositionInsideObject = 1,
}

public sealed class AnimatedStar : PoolingObject<AnimatedStar>
{
    public Action? onEnd;
    public float phase;
    public Vector3 startPosition;
    public Vector3 endPosition;

    /// <summary>How far it swerves to the left.</summary>
    public float noiseStrength;

    protected override void BeforeGetFromPool() => Reset(isActive: true);

    protected override void BeforeReturnToPool() => Reset(isActive: false);

    private void Reset(bool isActive)
    {
        onEnd = null;
        phase = 0;
        startPosition = Vector3.Zero;
        endPosition = Vector3.Zero;
        Node.LocalScale = Vector3.Zero;
        Node.SetActive(isActive);
    }
}

public sealed class AnimatedStarsPool : Pool<AnimatedStar>;

/// <summary>Flies stars or coins to a target on curved paths, and tells when each arrives.</summary>
public class FlyingStarsAnimator : OrvaneSceneObject
{
    [Field] private float duration = 0.8f;
    [Field] private AnimatedStarsPool starsPool = null!;
    [Field] private Node starsHolder = null!;
    [Field] private Node targetPlace = null!;
    [Field] private Curve moveCurve = Curve.EaseInOut();
    [Field] private Curve scaleCurve = new(new(0, 0, 0, 6), new(0.3f, 1), new(1, 0.6f));
    [Field] private float maxScale = 1;
    [Field] private Curve noiseCurve = new(new(0, 0, 0, 3), new(0.5f, 1), new(1, 0, -3, 0));
    [Field] private float noiseStrength = 120;
    [Field] private NoiseDirection noiseDirection = NoiseDirection.Both;
    [Field] private float minNoiseMultiplier = 0.8f;
    [Field] private float maxNoiseMultiplier = 1.2f;
    [Field] private bool isInWorld = false;
    [Field] private Curve rotationCurve = Curve.Linear();

    /// <summary>In degrees a frame.</summary>
    [Field] private float rotationSpeed = 6;

    private readonly List<AnimatedStar> stars = [];
    private bool initialized;

    /// <summary>Nothing moves before it.</summary>
    public new void Initialize() => initialized = true;

    public void SetTargetPlace(Node target) => targetPlace = target;

    public void AnimateOneStarFrom(Vector2 screenPoint, FlyingStartDestination destination, Action? onEnd)
    {
        var star = Acquire();
        SetupStar(star, new(screenPoint, 0), destination, onEnd);
        OnStarCreation(star);
    }

    public void AnimateOneStarFrom(Rect screenArea, FlyingStartDestination destination, Action? onEnd) =>
        AnimateOneStarFrom(PickPoint(screenArea), destination, onEnd);

    public AnimatedStar Acquire()
    {
        var star = starsPool.GetObject();
        star.Node.SetParent(starsHolder, keepWorldPlacement: false);
        stars.Add(star);
        return star;
    }

    public void Dispose(AnimatedStar star)
    {
        stars.Remove(star);
        star.ReturnToPool();
    }

    public Vector2 GetTargetDestinationPosition(FlyingStartDestination destination)
    {
        var area = targetPlace.Rectangle!.GetWorldSpaceRect();
        return destination == FlyingStartDestination.RandomPositionInsideObject ? PickPoint(area) : area.Center;
    }

    public void SetupStar(AnimatedStar star, Vector3 start, FlyingStartDestination destination, Action? onEnd)
    {
        star.onEnd = onEnd;
        star.Node.Position = star.startPosition = start;
        star.endPosition = new(GetTargetDestinationPosition(destination), 0);
        var isRight = noiseDirection == NoiseDirection.Both ? Chance.Shared.IsHeads() : noiseDirection == NoiseDirection.Right;
        var strength = noiseStrength * Chance.Shared.Range(minNoiseMultiplier, maxNoiseMultiplier) / (isInWorld ? Screen.Height / 200f : 1);
        star.noiseStrength = isRight ? -strength : strength;
    }

    protected override void OnUpdate()
    {
        if (!initialized) return;

        for (var i = 0; i < stars.Count; i++)
        {
            var star = stars[i];
            UpdateStar(star);
            if (star.phase < 1) continue;

            OnStarDispose(star);
            star.onEnd?.Invoke();
            Dispose(star);
            i--;
        }
    }

    protected virtual void OnStarCreation(AnimatedStar star) { }

    protected virtual void UpdateStar(AnimatedStar star)
    {
        var way = star.endPosition - star.startPosition;
        var direction = way.Length() > 0.00001f ? way / way.Length() : Vector3.Zero;
        var swerve = new Vector3(-direction.Y, direction.X, 0) * (noiseCurve.Evaluate(star.phase) * star.noiseStrength);
        star.Node.Position = star.startPosition + way * Math.Clamp(moveCurve.Evaluate(star.phase), 0, 1) + swerve;
        star.Node.LocalScale = new(maxScale * Math.Clamp(scaleCurve.Evaluate(star.phase), 0, 1));
        star.Node.LocalAngles += Vector3.UnitZ * (rotationSpeed * rotationCurve.Evaluate(star.phase));
        star.phase += GameTime.Delta / duration;
    }

    protected virtual void OnStarDispose(AnimatedStar star) { }

    private static Vector2 PickPoint(Rect area) => area.Min + area.Size * new Vector2(Chance.Shared.Unit(), Chance.Shared.Unit());
}

/// <summary>Coins that sparkle on their way and burst when they arrive.</summary>
public sealed class ArtBuyingCoinsAnimator : FlyingStarsAnimator
{
    protected override void UpdateStar(AnimatedStar star)
    {
        base.UpdateStar(star);
        if (Chance.Shared.Unit() < 0.4f) UIParticlesEngine.Instance!.Fire(ParticleType.Star, ParticlePresetType.LittleStar, star.Node.Position with { Z = 0 });
    }

    protected override void OnStarDispose(AnimatedStar star)
    {
        for (var left = Chance.Shared.Range(5, 8); left > 0; left--)
            UIParticlesEngine.Instance!.Fire(ParticleType.Star, ParticlePresetType.BigStar, star.Node.Position);
    }
}
