/*
 * Times three jobs of the interface in an InterfaceWorld, with one setup method per job. All three
 * setups go through SetUp, which disposes the world left by an earlier setup before it makes the
 * next. The popup and the theme change are then driven through Host.Frame, while the visibility
 * check calls its notifier directly.
 */
using BenchmarkDotNet.Attributes;
using Orvane.Toolkit;

namespace Orvane.Benchmarks;

/// <summary>What a player would feel as a hitch: all of these happen within a frame.</summary>
public class InterfaceBenchmarks
{
    private InterfaceWorld? world;
    private IThemesManager themes = null!;
    private ViewportVisibilityNotifier notifier = null!;

    [GlobalCleanup]
    public void CleanUp()
    {
        world?.Dispose();
        world = null;
    }

    [GlobalSetup(Target = nameof(OpenPopup))]
    public void SetUp()
    {
        // Measuring the memory sets all up once more.
        CleanUp();
        world = new InterfaceWorld();
    }

    /// <summary>Opened, laid out for its first frame, and closed again.</summary>
    [Benchmark, Bound("16 ms")]
    public void OpenPopup()
    {
        var popup = world!.Popups.SpawnOnDemand<UIPopup>(PopupType.ExitPopup, null)!;
        world!.Host.Frame();
        popup.ForceClose();
        world!.Host.Frame();
    }

    [GlobalSetup(Target = nameof(ChangeThemeOf300Elements))]
    public void MakeElements()
    {
        SetUp();
        themes = Orl.Get<IThemesManager>()!;
        for (var i = 0; i < 300; i++)
            TestGame.Spawn("""<Node size="200,100"><Image /><ThemeColorGraphicChanger colorPlacement="BasicBackground" /></Node>""");
    }

    [Benchmark, Bound("10 ms")]
    public void ChangeThemeOf300Elements()
    {
        // The mode is flipped at each call, so that no call asks for the one already in force.
        themes.ForceMode(themes.IsDarkMode ? ColorMode.Light : ColorMode.Dark);
        world!.Host.Frame();
    }

    [GlobalSetup(Target = nameof(JudgeVisibilityOf500Items))]
    public void MakeItems()
    {
        SetUp();
        notifier = new ViewportVisibilityNotifier();
        for (var i = 0; i < 500; i++)
        {
            var item = TestGame.Spawn("""<Node id="item" size="480,480"><ViewportVisibilityNotificationReceiver visibilityRect="#item" /></Node>""");
            // Two columns with a pitch of 504, which leaves 24 between items of 480. The division
            // rounds towards zero: item 2 gets -2 / 2 = -1 and lies at (0, -504), item 3 gets -3 /
            // 2 = -1 and lies beside it at (504, -504).
            item.Rectangle!.AnchoredPosition = new System.Numerics.Vector2(i % 2 * 504, -i / 2 * 504);
            notifier.Register(item.Get<ViewportVisibilityNotificationReceiver>()!);
        }

        world!.Host.Frame();
    }

    [Benchmark, Bound("100 us, 0 B")]
    public void JudgeVisibilityOf500Items() => notifier.Update();
}
