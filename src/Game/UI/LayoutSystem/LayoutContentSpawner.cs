using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI.LayoutSystem;

/// <summary>Builds a list from its plan below the own node, and tells each tile what it shows.</summary>
public abstract class LayoutContentSpawner<ScriptType, InfoType> : OrvaneSceneObject where ScriptType : class
{
    /// <summary>The list gets its width; without one, that of the parent.</summary>
    [Field] private Rectangle? customRectToGetSize;

    protected float spacing;
    protected LayoutMargin padding;
    protected float partialLocalScale = 1;
    private Vector2 screen;

    /// <summary>The screen has another shape than the list was made for. Told only while it is shown: hidden tiles would not wake.</summary>
    public OrvaneEventSource OnOutgrown { get; set; } = new();

    /// <summary>Column by column, each from the top.</summary>
    public List<ScriptType> SpawnedTiles { get; protected set; } = [];

    public OneDimentionLayout? SpawnedLayout { get; protected set; }
    public Rectangle Waterfall => Rectangle;

    /// <summary>What the padding leaves for the columns.</summary>
    protected float ContentWidth => (customRectToGetSize ?? Waterfall.ParentRectangle ?? Waterfall).Width - padding.Left - padding.Right;

    public void Initialize(float spacing, LayoutMargin padding, float partialLocalScale) =>
        (this.spacing, this.padding, this.partialLocalScale) = (spacing, padding, partialLocalScale);

    /// <summary>What was spawned before has to be cleared first.</summary>
    public virtual void SpawnWithCustomLayout(MainLayout<InfoType> mainLayout)
    {
        Waterfall.AnchorMin = Waterfall.AnchorMax = new(0.5f);
        SpawnedTiles = [];
        screen = Screen.Size;
        var count = mainLayout.Count;
        var master = SpawnMasterLayout(isSingleMainColumn: count == 1);
        foreach (var (index, column) in mainLayout.Index())
            SpawnRowsInColumn(column, (ContentWidth - spacing * (count - 1)) / count, count == 1 ? master : SpawnColumnLayout(master, index));

        SpawnedLayout = master;
        master.Padding = padding;
    }

    public virtual void Clear()
    {
        SpawnedTiles = [];
        if (SpawnedLayout == null) return;

        foreach (var child in Node.Children) Destroy(child);

        // At once: the next list may be spawned in this frame.
        DestroyNow(SpawnedLayout);
    }

    protected abstract void InitTile(ScriptType tileScript, InfoType info);

    /// <summary>Saves a slot from <see cref="Clear"/>, with all that it shows: the next plan may have a place for it.</summary>
    protected static void TakeOut(LayoutElement slot)
    {
        slot.Node.Parent!.Get<LayoutContainer>()!.RemoveChild(slot);
        slot.Node.SetParent(null, keepWorldPlacement: false);
    }

    protected override void OnEnabled()
    {
        Screen.Changed += CompareScreen;
        CompareScreen();
    }

    protected override void OnDisabled() => Screen.Changed -= CompareScreen;

    private void CompareScreen()
    {
        if (SpawnedLayout != null && screen != Screen.Size) OnOutgrown.Invoke();
    }

    private OneDimentionLayout SpawnMasterLayout(bool isSingleMainColumn)
    {
        OneDimentionLayout master = isSingleMainColumn ? Node.Add<VerticalLayout>() : Node.Add<HorizontalLayout>();
        if (isSingleMainColumn) master.SetHorizontalAlignment(ChildsAlignment.UpperLeft);
        else master.SetVerticalAlignment(ChildsAlignment.UpperLeft);
        (master.Spacing, master.Padding) = (spacing, padding);
        return master;
    }

    private VerticalLayout SpawnColumnLayout(OneDimentionLayout master, int index)
    {
        var column = LayoutElement.Create<VerticalLayout>($"GeneratedVerticalLayout_{index}", Node);
        column.SetVerticalAlignment(ChildsAlignment.UpperLeft);
        column.SetHorizontalAlignment(ChildsAlignment.UpperLeft);
        column.Spacing = spacing;
        master.AddChild(column);
        return column;
    }

    private void SpawnRowsInColumn(LayoutColumn<InfoType> mainColumn, float contentWidth, OneDimentionLayout columnLayout)
    {
        // One layout for all rows, not one for each.
        columnLayout.SetAutoRefreshActive(false);
        foreach (var generator in mainColumn)
            foreach (var (spawned, info) in generator.GenerateElement<ScriptType>(contentWidth, spacing, columnLayout, partialLocalScale))
            {
                InitTile(spawned, info);
                SpawnedTiles.Add(spawned);
            }

        columnLayout.Refresh();
        columnLayout.Size = columnLayout.Size with { X = contentWidth };
    }
}
