namespace Orvane.Commons;

/// <summary>A cursor over a copy of a list that can tell whether another element follows.</summary>
public class ExtendedEnumerator<T>(List<T> list)
{
    private readonly List<T> list = [.. list];

    public int Index { get; private set; } = -1;
    public int Count => list.Count;
    public bool IsCurrentAvailable => Index >= 0 && Index < Count;
    public bool HasNext => Index + 1 < Count;
    public T? Current => IsCurrentAvailable ? list[Index] : default;

    public void MoveNext() => Index++;

    public T? GetCurrentAndMoveToNext()
    {
        var current = Current;
        MoveNext();
        return current;
    }
}
