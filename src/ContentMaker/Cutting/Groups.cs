namespace Orvane.ContentMaker.Cutting;

/// <summary>Faces that have been put together, each group known by one of its members.</summary>
internal sealed class Groups(int count)
{
    private readonly int[] parents = [.. Enumerable.Range(0, count)];

    public int Of(int member)
    {
        while (parents[member] != member) member = parents[member] = parents[parents[member]];
        return member;
    }

    /// <summary>Puts the second member's group into the first one's, which keeps its name.</summary>
    public void Join(int first, int second) => parents[Of(second)] = Of(first);

    public int[] ToLabels()
    {
        var labels = new int[parents.Length];
        for (var member = 0; member < labels.Length; member++) labels[member] = Of(member);
        return labels;
    }
}
