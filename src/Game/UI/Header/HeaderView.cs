using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;

namespace Orvane.UI;

public interface IHeaderView
{
    void Initialize(IResourceAnimationSink? levelView, IResourceAnimationSink? coinView, bool isAvailable);
    void AddHeaderBar(IHeaderBarObject bar);
    void DestroyBar(HeaderBarType type);
    void ShowBar(HeaderBarType type);
    void RemoveHeaderBar(HeaderBarType type);
    IResourceAnimationSink? CoinsAnimationSink { get; }
    IResourceAnimationSink? ExperienceAnimationSink { get; }
    Group GetCanvasGroupToHide();
    float GetBarHeight();
    Node LeftElementParent { get; }
    Node RightElementParent { get; }
    Node MainContentParent { get; }
    bool IsGameplayScene { get; }
}

/// <summary>The header in a scene: two rows for its elements, and below them the place of one bar.</summary>
public sealed class HeaderView : OrvaneSceneObject, IHeaderView
{
    private const float BarHeight = 115;
    private const float WidthWithBarInside = 2900;

    [Field] private bool _isArtSceneEnter = false;
    [Field] private Node _barSpawnParent = null!;
    [Field] private Group headerBarCanvasGroup = null!;

    /// <summary>As high as the room that lists leave for a bar.</summary>
    [Field] private Rectangle _barReference = null!;

    /// <summary>Begins lower while a bar is shown.</summary>
    [Field] private Rectangle? belowBar;

    [Field] private HeaderSizeAdjuster headerSizeAdjuster = null!;
    [Field] private Node _leftElementParent = null!;
    [Field] private Node _rightElementParent = null!;
    [Field] private Node _mainContentParent = null!;

    /// <summary>What is left out of pictures for advertising.</summary>
    [Field] private List<Group> _dynamicAppearingUIObjects = [];

    private readonly Dictionary<HeaderBarType, Node> allDefinedBars = [];

    public IResourceAnimationSink? CoinsAnimationSink { get; private set; }
    public IResourceAnimationSink? ExperienceAnimationSink { get; private set; }
    public Node LeftElementParent => _leftElementParent;
    public Node RightElementParent => _rightElementParent;
    public Node MainContentParent => _mainContentParent;
    public bool IsGameplayScene => _isArtSceneEnter;

    public void Initialize(IResourceAnimationSink? levelView, IResourceAnimationSink? coinView, bool isAvailable)
    {
        (ExperienceAnimationSink, CoinsAnimationSink) = (levelView, coinView);
        headerSizeAdjuster.RefreshHeaderSize();
        allDefinedBars.Clear();
        foreach (var group in _dynamicAppearingUIObjects)
        {
            group.Alpha = isAvailable ? 1 : 0;
            group.SetClickable(isAvailable);
        }
    }

    public void AddHeaderBar(IHeaderBarObject bar)
    {
        var node = bar.HeaderBarObject;
        if (!allDefinedBars.TryAdd(bar.HeaderBarType, node)) return;

        node.SetActive(false);
        node.SetParent(_barSpawnParent);
        node.Rectangle!.AnchoredPosition = Vector2.Zero;
        node.Rectangle.SizeDelta = new(0, BarHeight);
        node.LocalScale = Vector3.One;
    }

    public void ShowBar(HeaderBarType type)
    {
        foreach (var (barType, node) in allDefinedBars)
            if (node != null) node.SetActive(barType == type);

        // On a wide screen the bar has its place in the header itself.
        var room = allDefinedBars.ContainsKey(type) && Engine.Screen.Width < WidthWithBarInside ? BarHeight : 0;
        if (belowBar != null && belowBar.SizeDelta.Y != -room) (belowBar.SizeDelta, belowBar.AnchoredPosition) = (new(0, -room), new(0, -room / 2));
    }

    public void DestroyBar(HeaderBarType type)
    {
        if (allDefinedBars.Remove(type, out var node)) node.SafeDestroy();
    }

    public void RemoveHeaderBar(HeaderBarType type) => allDefinedBars.Remove(type);

    public Group GetCanvasGroupToHide() => headerBarCanvasGroup;

    public float GetBarHeight() => _barReference.Height;

    protected override void OnWake()
    {
        base.OnWake();
        Orl.AddInterface<IHeaderView>(this);
    }

    protected override void OnDestroyed()
    {
        Orl.Remove(typeof(IHeaderView));
        base.OnDestroyed();
    }
}

/// <summary>Makes the header taller by the screen's notch.</summary>
public sealed class HeaderSizeAdjuster : OrvaneSceneObject
{
    [Field] private Rectangle headerBg = null!;
    [Inject] private readonly IDeviceHardwareInfo deviceHardwareInfo = null!;

    /// <summary>Adds the notch at every call.</summary>
    public void RefreshHeaderSize()
    {
        if (!deviceHardwareInfo.HasTopUnsafeArea) return;

        var notch = new Vector2(0, deviceHardwareInfo.GetTopUnsafeAreaOffset());
        Rectangle.SizeDelta += notch;
        headerBg.SizeDelta += notch;
    }
}
