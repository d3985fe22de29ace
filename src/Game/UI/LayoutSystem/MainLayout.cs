using System.Collections;

namespace Orvane.UI.LayoutSystem;

/// <summary>A list as a plan, before anything of it exists: its columns from left to right.</summary>
public sealed class MainLayout<T> : IEnumerable<LayoutColumn<T>>
{
    private readonly List<LayoutColumn<T>> layout = [];

    public int Count => layout.Count;

    public void Add(LayoutColumn<T> column) => layout.Add(column);

    public IEnumerator<LayoutColumn<T>> GetEnumerator() => layout.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>The rows of one column, from the top.</summary>
public sealed class LayoutColumn<Info> : IEnumerable<LayoutElementGenerator<Info>>
{
    private readonly List<LayoutElementGenerator<Info>> elements = [];

    /// <summary>In rows of small tiles.</summary>
    public int Height { get; private set; }

    public IReadOnlyList<LayoutElementGenerator<Info>> Elements => elements;

    public void Add(LayoutElementGenerator<Info> element)
    {
        elements.Add(element);
        Height += element.Height;
    }

    public IEnumerator<LayoutElementGenerator<Info>> GetEnumerator() => elements.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public sealed class MainLayoutBuilder<T>
{
    private readonly MainLayout<T> target = [];

    public LayoutColumn<T> AddColumn()
    {
        LayoutColumn<T> column = [];
        target.Add(column);
        return column;
    }

    public MainLayout<T> GetBuilded() => target;
}

public interface IGenerator<out T>
{
    T Generate();
}
