namespace Orvane.Gameplays.CrossStitch;

/// <summary>Keeps some rigs for the next stitches; it does not limit how many are at work.</summary>
public sealed class StitchRigPool(int capacity, Func<StitchAnimationRig?> factory, Action<StitchAnimationRig> destroy)
{
    private readonly Stack<StitchAnimationRig> _free = [];

    public int PooledCount => _free.Count;

    public StitchAnimationRig? Acquire()
    {
        if (!_free.TryPop(out var rig)) return factory();
        rig.Node.SetActive(true);
        return rig;
    }

    public void Release(StitchAnimationRig? rig)
    {
        if (rig is null) return;
        rig.Node.SetActive(false);
        if (_free.Count >= capacity) destroy(rig);
        else _free.Push(rig);
    }

    public void Clear()
    {
        while (_free.TryPop(out var rig)) destroy(rig);
    }
}

public interface IPrepareStitch
{
    Node CreateNewInstanceForAnimation(Node template, Cell cell, Color color);
}

public sealed class PrepareStitch(Node stitchesParent, Action<Node, Cell, Color> setupStitchInstance) : IPrepareStitch
{
    public Node CreateNewInstanceForAnimation(Node template, Cell cell, Color color)
    {
        var copy = template.Copy(stitchesParent);
        setupStitchInstance(copy, cell, color);
        (copy.Position, copy.Rotation) = (template.Position, template.Rotation);
        return copy;
    }
}
