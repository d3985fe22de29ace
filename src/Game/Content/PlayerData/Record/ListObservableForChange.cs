using System.Collections;
using Orvane.Engine.Json;

namespace Orvane.Content;

public interface IPlayerDataList<T> : IEnumerable<T>
{
    void Add(T item);
    int Count { get; }

    /// <summary>A copy.</summary>
    List<T> ToList();

    void Clear();
    bool Remove(T item);
    T this[int index] { get; }
    void RemoveAt(int index);
    void Insert(int index, T item);
}

/// <summary>A list of the record that tells when it changes.</summary>
public class ListOfPrimitivesObservableForChange<T> : OrvaneObject, IPlayerDataList<T>, IObservableForChange, IJsonSerializable
{
    protected readonly List<T> elements = [];

    public OrvaneEventSource OnChanged { get; set; } = new();

    public int Count => elements.Count;

    public T this[int index] => elements[index];

    public virtual void Add(T item)
    {
        elements.Add(item);
        OnItemChanged();
    }

    public virtual void Insert(int index, T item)
    {
        elements.Insert(index, item);
        OnItemChanged();
    }

    public virtual bool Remove(T item)
    {
        if (!elements.Remove(item)) return false;

        OnItemChanged();
        return true;
    }

    public virtual void RemoveAt(int index)
    {
        elements.RemoveAt(index);
        OnItemChanged();
    }

    public virtual void Clear()
    {
        elements.Clear();
        OnItemChanged();
    }

    public List<T> ToList() => [.. elements];

    public virtual JsonNode SerializeToJson()
    {
        var array = new JsonArray();
        foreach (var element in elements) array.Add(element!.ToString());
        return array;
    }

    public IEnumerator<T> GetEnumerator() => elements.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected void OnItemChanged() => OnChanged.Invoke();
}

/// <summary>A list of records that it owns. It also tells when one of them changes.</summary>
public class ListObservableForChange<T> : ListOfPrimitivesObservableForChange<T>
    where T : class, IObservableForChange, IJsonSerializable, IDisposable
{
    private readonly EventSink itemChanged;

    public ListObservableForChange() => itemChanged = new EventSink(OnItemChanged);

    public override void Add(T item)
    {
        if (Accept(item, "Cannot add null item")) base.Add(item);
    }

    public override void Insert(int index, T item)
    {
        if (Accept(item, "Cannot insert null item")) base.Insert(index, item);
    }

    public override bool Remove(T item)
    {
        if (elements.Contains(item)) item.OnChanged.UnregisterHandler(itemChanged);
        return base.Remove(item);
    }

    public override void RemoveAt(int index)
    {
        elements[index].OnChanged.UnregisterHandler(itemChanged);
        base.RemoveAt(index);
    }

    public override void Clear()
    {
        foreach (var item in elements) item.OnChanged.UnregisterHandler(itemChanged);
        base.Clear();
    }

    public override JsonNode SerializeToJson()
    {
        var array = new JsonArray();
        foreach (var item in elements) array.Add(item.SerializeToJson());
        return array;
    }

    protected override void OnDispose()
    {
        foreach (var item in elements) item.Dispose();
        base.OnDispose();
    }

    private bool Accept(T? item, string refusal)
    {
        if (item is null)
        {
            OVL.Fatal(refusal);
            return false;
        }

        item.OnChanged.RegisterHandler(itemChanged);
        return true;
    }
}
