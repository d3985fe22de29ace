using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>A scroll view that leaves drags to a <see cref="UIScrollRectInput"/>. It still takes them, so that none ends as a click.</summary>
public sealed class UIScrollRectDisabledEngineInput : ScrollView
{
    [Field] private UIScrollRectVelocityFixer? velocityFixer;

    public override void OnDragBegin(Press press) { }

    public override void OnDrag(Press press) { }

    public override void OnDragEnd(Press press) { }

    public override void StopMovement()
    {
        base.StopMovement();
        velocityFixer?.EnableGracePeriod();
    }
}

/// <summary>Gives a list its swing back when it was lost from one frame to the next, and not stopped on purpose.</summary>
public sealed class UIScrollRectVelocityFixer : OrvaneSceneObject
{
    private const float StandingStill = 1e-10f;

    [Field] private float gracePeriod = 0.1f;

    private ScrollView scrollRect = null!;
    private Vector2 lastVelocity;
    private bool isGracePeriod;
    private float graceTimer;

    public void RestoreVelocity()
    {
        EnableGracePeriod();
        scrollRect.Velocity = lastVelocity;
    }

    public void EnableGracePeriod() => (graceTimer, isGracePeriod) = (0, true);

    public void EndGracePeriod() => isGracePeriod = false;

    protected override void OnWake()
    {
        base.OnWake();
        scrollRect = Get<ScrollView>()!;
    }

    protected override void OnUpdate()
    {
        var wasLost = scrollRect.Velocity.LengthSquared() < StandingStill && lastVelocity.LengthSquared() >= StandingStill;
        if (!isGracePeriod)
        {
            if (wasLost) RestoreVelocity();
        }
        else if ((graceTimer += GameTime.Delta) > gracePeriod) EndGracePeriod();

        lastVelocity = scrollRect.Velocity;
    }
}
