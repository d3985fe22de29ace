/*
 * Throws a burst of pooled particles from random points and moves them under drag and gravity.
 * CreateParticles of the subclass fills the particles list, and OnPhysicsStep moves whatever the
 * list holds. StartAnimation refuses a second burst until ClearParticles has sent the first back
 * to the pool, whereas RunAnimation launches one and completes its caller's promise a second
 * later. ConfettiAnimation adds sprites and colours, so Initialize comes before the launch if
 * colours are wanted.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Four corners between which particles begin.</summary>
public sealed class SpawnRect
{
    [Field] public Node leftPointUp = null!;
    [Field] public Node leftPointDown = null!;
    [Field] public Node rightPointUp = null!;
    [Field] public Node rightPointDown = null!;

    /// <summary>
    /// Both edges use the same share across, so the corners need not form a rectangle. With a
    /// bottom from (0, 0) to (10, 0), a top from (2, 4) to (8, 4) and draws of 0.5 and 0.25, the
    /// point is (5, 1).
    /// </summary>
    public Vector2 GetRandomPosition()
    {
        var across = Chance.Shared.Range(0f, 1f);
        var bottom = Vector3.Lerp(leftPointDown.Position, rightPointDown.Position, across);
        var top = Vector3.Lerp(leftPointUp.Position, rightPointUp.Position, across);
        var point = Vector3.Lerp(bottom, top, Chance.Shared.Range(0f, 1f));
        return new Vector2(point.X, point.Y);
    }
}

/// <summary>A piece that flies and turns.</summary>
public sealed class ExplosionParticle : PoolingObject<ExplosionParticle>
{
    [Field] private Image imageHolder = null!;

    public Vector2 velocity;

    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 rotationSpeed;

    public Color Color { set => imageHolder.Color = value; }

    public void SetSprite(Sprite? sprite) => imageHolder.Sprite = sprite;

    public void SetAlpha(float alpha) => imageHolder.SetAlpha(alpha);

    protected override void BeforeGetFromPool()
    {
        base.BeforeGetFromPool();
        Clear();
        Node.SetActive(true);
    }

    protected override void BeforeReturnToPool()
    {
        base.BeforeReturnToPool();
        Clear();
        Node.SetActive(false);
    }

    /// <summary>
    /// Runs on leaving the pool and on returning to it, so no movement carries over. Sprite, colour
    /// and alpha are not touched and last until somebody sets them.
    /// </summary>
    private void Clear()
    {
        (velocity, rotationSpeed) = (Vector2.Zero, Vector3.Zero);
        Node.LocalScale = Vector3.One;
        Node.Rotation = Quaternion.Identity;
    }
}

/// <summary>Throws particles into the air, from where they fall.</summary>
public abstract class ExplosionAnimation : OrvaneSceneObject
{
    private const float SecondsOfRun = 1;

    [Field] protected int ammount;
    [Field] protected float startSpeed = 100;
    [Field] protected float startSpeedRandomFactor = 0.5f;
    [Field] protected float startRotationSpeed = 10;
    [Field] protected float rotationSpeedRandomFactor = 0.5f;
    [Field] private float dragFactor = 0.01f;
    [Field] private float gravity = 10;
    [Field] protected float angleRange;
    [Field] protected SpawnRect[] spawnRects = [];

    protected readonly List<ExplosionParticle> particles = [];
    private float scaleFactor = 1;
    private bool isRunning;
    private TaskCompletionSource? _promise;

    /// <param name="promise">Kept after a second, or when the first particle is gone.</param>
    public async Task RunAnimation(TaskCompletionSource? promise)
    {
        _promise = promise;
        TakeScale();
        ClearParticles();
        CreateParticles();
        // Whoever waits for the promise waits on, even if the particles' scene is gone by then.
        await Waits.Seconds(SecondsOfRun);
        // Uses the parameter, since a later run may have replaced the field, and Try, since
        // Destroy may have completed it already.
        promise?.TrySetResult();
    }

    public void StartAnimation()
    {
        if (isRunning) return;

        TakeScale();
        CreateParticles();
        isRunning = true;
    }

    public void ClearParticles()
    {
        if (!isRunning) return;

        while (particles.Count > 0) Destroy(particles[0]);
        isRunning = false;
    }

    protected abstract void CreateParticles();

    protected override void OnPhysicsStep()
    {
        var seconds = GameTime.PhysicsStep;
        foreach (var particle in particles)
        {
            var speed = particle.velocity.Length();
            // Drag grows with the square of the speed: at speed 100, with a step of 0.02 s and a
            // factor of 0.01, the particle loses 2 of its 100.
            particle.velocity -= particle.velocity * (speed * seconds * dragFactor);
            particle.velocity.Y -= gravity * seconds;
            var place = particle.Node.Position + new Vector3(particle.velocity * seconds * scaleFactor, 0);
            particle.Node.Position = place with { Z = 0 };
            particle.Node.LocalRotation *= Turns.FromAngles(particle.rotationSpeed * seconds);
        }
    }

    private void Destroy(ExplosionParticle particle)
    {
        // Without this the loop in ClearParticles would not end, and the physics step would go on
        // moving a pooled particle.
        particles.Remove(particle);
        particle.ReturnToPool();
        _promise?.TrySetResult();
    }

    /// <summary>
    /// The scale turns velocities from canvas units into world units; without a canvas above, they
    /// count as they are.
    /// </summary>
    private void TakeScale() => scaleFactor = Node.GetInParents<Canvas>(includeInactive: true)?.Node.WorldScale.X ?? 1;
}

public sealed class ConfettiPool : Pool<ExplosionParticle>;

/// <summary>Paper confetti in the colours of a picture.</summary>
public sealed class ConfettiAnimation : ExplosionAnimation
{
    [Field] private ConfettiPool confettiPool = null!;

    /// <summary>The cuts of the paper; none leaves the template's own.</summary>
    [Field] private Sprite[] sprites = [];

    private Color[] _colors = [];

    public void Initialize(IEnumerable<Color> colors) => _colors = [.. colors];

    protected override void CreateParticles()
    {
        // Each rect gets an equal block and the last one also takes the rest: 10 particles on 3
        // rects give 3, 3 and 4. With fewer particles than rects the block is 0 and all begin in
        // the first. At least one rect is required, as the integer division throws for none.
        var block = ammount / spawnRects.Length;
        for (var i = 0; i < ammount; i++)
        {
            var particle = confettiPool.GetObject();
            particle.Node.SetParent(Node, keepWorldPlacement: false);
            var rect = spawnRects[block == 0 ? 0 : Math.Min(i / block, spawnRects.Length - 1)];
            particle.Node.Position = new Vector3(rect.GetRandomPosition(), 0);

            // Zero points straight up, hence sine for X and cosine for Y; a range of 90 spreads
            // from -45 to 45 degrees.
            var angle = Chance.Shared.Range(-angleRange / 2, angleRange / 2) * (MathF.PI / 180);
            particle.velocity = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * (startSpeed * Around(startSpeedRandomFactor));
            particle.rotationSpeed = new Vector3(Chance.Shared.Range(0f, 1f), Chance.Shared.Range(0f, 1f), Chance.Shared.Range(0f, 1f))
                * (startRotationSpeed * Around(rotationSpeedRandomFactor));
            if (sprites.Length > 0) particle.SetSprite(sprites.RandomElement());
            if (_colors.Length > 0) particle.Color = _colors.RandomElement();
            particles.Add(particle);
        }
    }

    /// <summary>
    /// A factor of 0.5 gives 0.5 to 1.5, so a speed of 100 becomes 50 to 150.
    /// </summary>
    private static float Around(float factor) => Chance.Shared.Range(1 - factor, 1 + factor);
}
