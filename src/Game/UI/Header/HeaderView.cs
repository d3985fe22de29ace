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

    [Field] private bool _isArtSceneEnter = false;
    [Field] private Node _barSpawnParent = null!;
    [Field] private Group headerBarCanvasGroup = null!;

    /// <summary>As high as the room that lists leave for a bar.</summary>
    [Field] private Rectangle _barReference = null!;

    /// <summary>Begins lower while a bar is shown below the header.</summary>
    [Field] private Rectangle? belowBar;

    [Field] private HeaderSizeAdjuster headerSizeAdjuster = null!;
    [Field] private Node _leftElementParent = null!;
    [Field] private Node _rightElementParent = null!;
    [Field] private Node _mainContentParent = null!;

    /// <summary>What is left out of pictures for advertising.</summary>
    [Field] private List<Group> _dynamicAppearingUIObjects = [];

    private readonly Dictionary<HeaderBarType, Node> allDefinedBars = [];
    private HeaderBarType shownBar;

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
        shownBar = type;
        foreach (var (barType, node) in allDefinedBars)
            if (node != null) node.SetActive(barType == type);
        MakeRoomForBar();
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
        Engine.Screen.Changed += MakeRoomForBar;
    }

    protected override void OnDestroyed()
    {
        Engine.Screen.Changed -= MakeRoomForBar;
        Orl.Remove(typeof(IHeaderView));
        base.OnDestroyed();
    }

    private void MakeRoomForBar()
    {
        if (belowBar == null) return;

        var isBelowHeader = _barSpawnParent.Rectangle!.WorldBounds.Center.Y < Rectangle.WorldBounds.YMin;
        var room = isBelowHeader && allDefinedBars.ContainsKey(shownBar) ? BarHeight : 0;
        if (belowBar.SizeDelta.Y != -room) (belowBar.SizeDelta, belowBar.AnchoredPosition) = (new(0, -room), new(0, -room / 2));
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
