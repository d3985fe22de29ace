using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Pages in a row with a dot for each, which can turn by themselves.</summary>
public sealed class BookmarksScroll : OrvaneSceneObject, IAnalogPageScrollListener<Node>
{
    [Field] private bool enableAutoScroll;
    [Field] private float autoScrollWaitTime = 4;
    [Field] private SceneNodesScroll scroll = null!;
    [Field] private float oneScrollDistance = 1000;
    [Field] private List<Node> dotsBg = [];
    [Field] private List<Group> dots = [];
    [Field] private List<Node> objectsInScroll = [];

    private bool isScrolling;
    private double lastInputTime;

    public void Initialize(List<Node> pages)
    {
        objectsInScroll = pages;
        InitializeScroll();
    }

    public void InitializeScroll()
    {
        scroll.Initialize(this, new Vector3(oneScrollDistance, 0, 0), reverse: true, inputInvert: false);
        scroll.Node.LocalPosition = scroll.Node.LocalPosition with { X = 0 };
        scroll.SetNewContent(objectsInScroll.Count, objectsInScroll[0], 0, Vector3.Zero);
        scroll.SetAsCurrent(objectsInScroll[0], 0, Vector3.Zero, invokeEvents: false);
        scroll.Activate();
        for (var i = 0; i < dots.Count; i++)
        {
            dotsBg[i].SetActive(i < objectsInScroll.Count);
            dots[i].Node.SetActive(i < objectsInScroll.Count);
        }

        MarkDot(0);
        lastInputTime = GameTime.UnscaledNow;
    }

    public void ScrollToElement(int index) => scroll.ScrollToElement(index);

    public void OnStartScrolling() => isScrolling = true;

    public void OnStartAutoscrollingTo(Node page)
    {
        isScrolling = false;
        lastInputTime = GameTime.UnscaledNow;
    }

    public void AfterScrollingTo(Node page) => MarkDot(objectsInScroll.IndexOf(page));

    public Node GetObject(int index) => objectsInScroll[index];

    // The pages stand in their places all the time.
    public void RemoveObjects(List<Node> pages) { }

    public void Activate(Node page, Vector3 position) { }

    public void OnScrollingAbove(Node page) { }

    protected override void OnUpdate()
    {
        if (!enableAutoScroll || isScrolling || objectsInScroll.Count == 0 || GameTime.UnscaledNow - lastInputTime <= autoScrollWaitTime) return;

        lastInputTime = GameTime.UnscaledNow;
        ScrollToElement((scroll.CurrentObjectIndex + 1) % objectsInScroll.Count);
    }

    private void MarkDot(int current)
    {
        for (var i = 0; i < dots.Count; i++) dots[i].Alpha = i == current ? 1 : 0;
    }
}
