namespace Orvane.UI.LayoutSystem;

/// <summary>A row of several slots, which is a layout of its own.</summary>
/// <param name="childID">The row's number in a <see cref="FastVerticalLayout"/>; -1 elsewhere.</param>
public abstract class NestedHorizontalLayoutElementGenerator<T>(
    LayoutElementPrefabProvider<T> prefabProvider, int slotsCount, IEnumerable<T> infos, int childID) : LayoutElementGenerator<T>(prefabProvider, infos)
{
    public override List<SpawnedObjectAndInfo<TTile, T>> GenerateElement<TTile>(float width, float spacing, LayoutContainer parentLayout, float scaleFactor)
    {
        var row = CreateHorizontalLayout(spacing, parentLayout);
        List<SpawnedObjectAndInfo<TTile, T>> tiles = new(slotsCount);
        for (var i = 0; i < slotsCount; i++)
            if (SpawnItem<TTile>(i, width, spacing, row, scaleFactor) is { } tile) tiles.Add(tile);

        // Only now: each change of the row's size would lay out the whole column.
        parentLayout.AddChild(row);
        return tiles;
    }

    protected abstract SpawnedObjectAndInfo<TTile, T>? SpawnItem<TTile>(int i, float width, float spacing, HorizontalLayout newParent, float scaleFactor)
        where TTile : class;

    protected float GetSlotWidth(float width, float spacing) => (width - (slotsCount - 1) * spacing) / slotsCount;

    private HorizontalLayout CreateHorizontalLayout(float spacing, LayoutContainer parentLayout)
    {
        var row = LayoutElement.Create<HorizontalLayout>("GeneratedHorizontalLayout", parentLayout.Node);
        (row.Spacing, row.ChildID) = (spacing, childID);
        return row;
    }
}

/// <summary>Tiles of equal width. One info serves all of them; several choose a template each.</summary>
public sealed class FewSmallLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, int slotsCount, IEnumerable<T> infos, int childID = -1)
    : NestedHorizontalLayoutElementGenerator<T>(prefabProvider, slotsCount, infos, childID)
{
    protected override SpawnedObjectAndInfo<TTile, T>? SpawnItem<TTile>(int i, float width, float spacing, HorizontalLayout newParent, float scaleFactor)
    {
        var element = Clone(Infos.Count < 2 ? Info : Infos[i], newParent, scaleFactor);
        element.SetRectSizeBasedOnTargetRectWidth(GetSlotWidth(width, spacing));
        return Add<TTile>(element, newParent);
    }
}

/// <summary>A small tile without a neighbour. A hidden twin keeps the right half free.</summary>
public sealed class OneSmallOnLeftLayoutElementGenerator<T>(LayoutElementPrefabProvider<T> prefabProvider, params IEnumerable<T> infos)
    : NestedHorizontalLayoutElementGenerator<T>(prefabProvider, slotsCount: 2, infos, childID: -1)
{
    protected override SpawnedObjectAndInfo<TTile, T>? SpawnItem<TTile>(int i, float width, float spacing, HorizontalLayout newParent, float scaleFactor)
    {
        var element = Clone(Info, newParent, scaleFactor);
        element.SetRectSizeBasedOnTargetRectWidth(GetSlotWidth(width, spacing));
        var tile = Add<TTile>(element, newParent);
        newParent.MakeLeftAnchored();
        if (i == 0) return tile;

        element.Node.SetActive(false);
        return null;
    }
}
