namespace Orvane.Gameplays.Coloring;

/// <summary>One detail up to each phase.</summary>
public sealed class DigitalLODDesignator : LODDesignator
{
    public sealed class RangeWithValue
    {
        [Field] public float maxPhase;
        [Field] public float value;
    }

    private List<RangeWithValue> checkedRanges = [];

    /// <summary>By rising phase; the last one ends at 1.</summary>
    [Field]
    public List<RangeWithValue> ranges
    {
        get => checkedRanges;
        set
        {
            Validate(value);
            checkedRanges = value;
        }
    }

    public override float GetValueAt(float phase)
    {
        foreach (var range in ranges)
            if (phase <= range.maxPhase) return range.value;

        Log.Error($"Cannot detect value from phase = {phase}");
        return 0;
    }

    private static void Validate(List<RangeWithValue> ranges)
    {
        if (ranges.Count == 0) throw new ArgumentException("Ranges should have min 1 element");
        if (ranges[0].maxPhase <= 0) throw new ArgumentException("MaxPhase in first element should be bigger than 0");
        if (ranges[^1].maxPhase != 1) throw new ArgumentException("MaxPhase in last element should equals 1");
        for (var i = 1; i < ranges.Count; i++)
            if (ranges[i].maxPhase <= ranges[i - 1].maxPhase) throw new ArgumentException("MaxPhase in i element should equals MinPhase in i+1 element");
    }
}
