/*
 * Keeps an ordered list of child elements and leaves placing them to a subclass's RefreshLayout.
 * The methods that change the list end in AutoRefresh, which lays out only while autoRefresh is
 * on; Refresh, and a child's change of size through sizeWatch, lay out regardless. Methods that
 * need the list or sizeWatch go through TryInitialize first, so that a container can be used
 * early.
 */
using Orvane.Engine;

namespace Orvane.UI.LayoutSystem;

/// <summary>An element that places others. It does so anew whenever one of them changes its size.</summary>
public abstract class LayoutContainer : LayoutElement
{
    [Field] private bool autoAddChilds;
    [Field] private bool autoRefresh = true;
    [Field] private Node? childsHolder;
    [Field] private LayoutMargin padding;
    private EventSink<LayoutElement> sizeWatch = null!;

    /// <summary>In the order in which they lie.</summary>
    public List<LayoutElement> childs { get; set; } = [];

    public Node ChildsHolder { get => childsHolder ?? Node; set => childsHolder = value; }

    public LayoutMargin Padding
    {
        get => padding;
        set
        {
            padding = value;
            RefreshLayout();
        }
    }

    public abstract void RefreshLayout();

    public void AddChild(LayoutElement? element)
    {
        // The membership check also goes through TryInitialize, so sizeWatch exists before it is
        // registered below. An element already present keeps its place.
        if (element == null || IsElementAmongChildren(element)) return;

        element.OnSizeChanged.RegisterHandler(sizeWatch);
        element.Node.SetParent(ChildsHolder);
        childs.Add(element);
        AutoRefresh();
    }

    /// <summary>Its node stays where it is.</summary>
    public void RemoveChild(LayoutElement element)
    {
        TryInitialize();
        element.OnSizeChanged.UnregisterHandler(sizeWatch);
        childs.Remove(element);
        AutoRefresh();
    }

    public void RemoveAndDestroyChild(LayoutElement element)
    {
        // Detached before RemoveChild lays out the rest, and destroyed last, since RemoveChild
        // still needs the element to unregister sizeWatch.
        element.Node.SetParent(null);
        RemoveChild(element);
        Destroy(element.Node);
    }

    public void MoveChild(int oldIndex, int newIndex)
    {
        if (!TryMove(oldIndex, newIndex)) OVL.Error("Index out of range, cannot move child");
    }

    public void MoveChild(LayoutElement element, int newIndex)
    {
        // An element that is not in the list has index -1, which TryMove refuses.
        if (!TryMove(GetElementIndex(element), newIndex))
            OVL.Error("Index out of range, or this element doesn't existit in container, cannot move child");
    }

    public void Refresh()
    {
        TryInitialize();
        RefreshLayout();
    }

    public override void RefreshIfIsContainer() => Refresh();

    public void AutoRefresh()
    {
        if (autoRefresh) Refresh();
    }

    /// <summary>For adding many children at the price of one layout.</summary>
    public void TurnOnEditMode() => autoRefresh = false;

    public void SetAutoRefreshActive(bool isAutoRefreshActive) => autoRefresh = isAutoRefreshActive;

    /// <summary>
    /// Without refresh, children added in the meantime stay unplaced until the next layout.
    /// </summary>
    public void TurnOffEditMode(bool refresh)
    {
        autoRefresh = true;
        if (refresh) Refresh();
    }

    public int GetElementIndex(LayoutElement element)
    {
        TryInitialize();
        return childs.IndexOf(element);
    }

    public bool IsElementAmongChildren(LayoutElement element) => GetElementIndex(element) >= 0;

    /// <summary>
    /// Calling it again adds nothing twice, since AddChild skips null and elements already in the
    /// list.
    /// </summary>
    public void TryAutoAddChilds()
    {
        TryInitialize();
        if (!autoAddChilds) return;

        // A copy: adding may move them under another node.
        foreach (var child in Node.Children.ToArray()) AddChild(child.Get<LayoutElement>());
    }

    protected override void Initialize()
    {
        // Comes before the children are added, since AddChild registers it with each of them.
        sizeWatch = CreateHandler<LayoutElement>(OnChildSizeChanged);
        base.Initialize();
        TryAutoAddChilds();
    }

    private void OnChildSizeChanged(LayoutElement element) => Refresh();

    private bool TryMove(int oldIndex, int newIndex)
    {
        TryInitialize();
        if (Math.Min(oldIndex, newIndex) < 0 || Math.Max(oldIndex, newIndex) >= childs.Count) return false;

        var child = childs[oldIndex];
        // newIndex counts in the list without the child: moving 0 to 2 in A B C D gives B C A D.
        // The highest valid index is therefore Count - 1, which puts the child last.
        childs.RemoveAt(oldIndex);
        childs.Insert(newIndex, child);
        AutoRefresh();
        return true;
    }
}
