using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

public interface LayoutElementPrefabProvider<in InfoType>
{
    /// <summary>A template with a <see cref="LayoutElement"/> on its root.</summary>
    Node GetPrefab(InfoType info);

    /// <summary>The slot that has shown this since before the list was laid out anew; none where it needs a new one.</summary>
    LayoutElement? FindSlot(InfoType info) => null;
}

public readonly record struct SpawnedObjectAndInfo<ComponeneType, InfoType>(ComponeneType spawned, InfoType info);

/// <summary>One row of a plan. It keeps nothing of what it has made, so it may stand in a column many times.</summary>
public abstract class LayoutElementGenerator<InfoType>(LayoutElementPrefabProvider<InfoType>? prefabProvider, params IEnumerable<InfoType> infos)
{
    public List<InfoType> Infos { get; set; } = [.. infos];
    public InfoType Info => Infos[0];

    /// <summary>In rows of small tiles.</summary>
    public virtual int Height => 1;

    public Node? GetPrefab(InfoType info) => prefabProvider?.GetPrefab(info);

    /// <summary>Makes the row in the column, and gives its tiles from left to right.</summary>
    public abstract List<SpawnedObjectAndInfo<ComponentType, InfoType>> GenerateElement<ComponentType>(
        float width, float spacing, LayoutContainer parentLayout, float scaleFactor) where ComponentType : class;

    /// <summary>A slot that is scaled, but has neither its size nor its place yet.</summary>
    protected LayoutElement Clone(InfoType info, LayoutContainer parentLayout, float scaleFactor)
    {
        if (prefabProvider?.FindSlot(info) is { } slot)
        {
            slot.Node.SetParent(parentLayout.Node, keepWorldPlacement: false);
            return slot;
        }

        var element = GetPrefab(info)!.Copy(parentLayout.Node).Get<LayoutElement>()!;
        element.LocalScale *= scaleFactor;
        return element;
    }

    protected SpawnedObjectAndInfo<ComponentType, InfoType> Add<ComponentType>(LayoutElement element, LayoutContainer parentLayout)
        where ComponentType : class
    {
        parentLayout.AddChild(element);
        return new(element.GetInChildren<ComponentType>(includeInactive: true)!, Info);
    }
}

/// <summary>A gap as high as a row of small tiles.</summary>
public sealed class EmptyLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, params IEnumerable<T> infos)
    : LayoutElementGenerator<T>(prefabProvider, infos)
{
    public override List<SpawnedObjectAndInfo<TTile, T>> GenerateElement<TTile>(float width, float spacing, LayoutContainer parentLayout, float scaleFactor)
    {
        var gap = LayoutElement.Create<LayoutElement>("EmptyLayoutElement", parentLayout.Node);
        gap.LocalScale *= scaleFactor;
        gap.Size = GetPrefab(Info)!.Rectangle!.SizeDelta;
        gap.SetRectSizeBasedOnTargetRectWidth((width - spacing) / 2);
        parentLayout.AddChild(gap);
        return [];
    }
}

/// <summary>One tile as wide as the column, in the shape of its template.</summary>
public sealed class OneBigLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, params IEnumerable<T> infos)
    : LayoutElementGenerator<T>(prefabProvider, infos)
{
    public override int Height => 2;

    public override List<SpawnedObjectAndInfo<TTile, T>> GenerateElement<TTile>(float width, float spacing, LayoutContainer parentLayout, float scaleFactor)
    {
        var element = Clone(Info, parentLayout, scaleFactor);
        element.SetRectSizeBasedOnTargetRectWidth(width);
        return [Add<TTile>(element, parentLayout)];
    }
}

/// <summary>One tile in the room of two small ones.</summary>
public sealed class OneBigWidthStretchedLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, params IEnumerable<T> infos)
    : LayoutElementGenerator<T>(prefabProvider, infos)
{
    public override List<SpawnedObjectAndInfo<TTile, T>> GenerateElement<TTile>(float width, float spacing, LayoutContainer parentLayout, float scaleFactor)
    {
        var element = Clone(Info, parentLayout, scaleFactor);
        element.Size = new(width, (width - spacing) / 2);
        return [Add<TTile>(element, parentLayout)];
    }
}

/// <summary>One tile that is scaled to the column's width with all that is on it.</summary>
public sealed class WideLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, params IEnumerable<T> infos)
    : LayoutElementGenerator<T>(prefabProvider, infos)
{
    public override List<SpawnedObjectAndInfo<TTile, T>> GenerateElement<TTile>(float width, float spacing, LayoutContainer parentLayout, float scaleFactor)
    {
        var element = Clone(Info, parentLayout, scaleFactor);
        element.SetLocalScaleBasedOnTargetRectWidth(width);
        return [Add<TTile>(element, parentLayout)];
    }
}
