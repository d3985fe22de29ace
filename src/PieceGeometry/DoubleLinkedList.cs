/*
 * Keeps a circular doubly linked list that is reached through one root item. Add links a new item
 * in just before the root, which is the end of the ring, and Remove hands back the next place, so
 * that a walk can go on while it takes items out. No link is null to mark an end, so loops must
 * stop by Count.
 */
namespace Orvane.PieceGeometry;

/// <summary>A ring: after the last item comes the first again.</summary>
public sealed class DoubleLinkedList<T>()
{
    private ListItem? _rootNode;

    public DoubleLinkedList(IReadOnlyList<T> items) : this()
    {
        foreach (var item in items) Add(item);
    }

    public DoubleLinkedList(DoubleLinkedList<T> other) : this()
    {
        for (var item = other._rootNode; Count < other.Count; item = item.Next) Add(item!.Item);
    }

    public sealed class ListItem(T item)
    {
        public T Item { get; } = item;
        public ListItem Next { get; set; } = null!;
        public ListItem Previous { get; set; } = null!;
    }

    public readonly record struct Iterator(ListItem Element)
    {
        public T Value => Element.Item;
        public Iterator Next => new(Element.Next);
        public Iterator Previous => new(Element.Previous);

        public override string ToString() => $"{Value}";
    }

    public int Count { get; set; }

    public Iterator GetIterator() => new(_rootNode ?? throw new InvalidOperationException("The ring is empty."));

    public void Add(T item)
    {
        var added = new ListItem(item);
        // The first item becomes its own Previous, so the next line can read the root's neighbour
        // without a special case.
        _rootNode ??= added.Previous = added;
        (added.Previous, added.Next) = (_rootNode.Previous, _rootNode);
        added.Previous.Next = _rootNode.Previous = added;
        Count++;
    }

    /// <returns>The place of the item that followed; none when it was the last.</returns>
    public Iterator? Remove(Iterator iterator)
    {
        // The removed item keeps its own links, so its Next can still be read below: taking 1 from
        // 0, 1, 2 returns the place of 2.
        var item = iterator.Element;
        (item.Previous.Next, item.Next.Previous) = (item.Next, item.Previous);
        if (--Count == 0) _rootNode = null;
        else if (_rootNode == item) _rootNode = item.Next;
        return Count == 0 ? null : new Iterator(item.Next);
    }
}
