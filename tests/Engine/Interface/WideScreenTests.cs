/*
 * Checks how the window's size becomes a screen size and how a laid out panel follows when that
 * screen changes. DeviceProfile.For computes the profile and Screen.Fit applies it; the panel's
 * OnWideScreen elements then replace placement or visibility, and going back to the phone restores
 * what the template said. The last test covers a finger that is down during such a change.
 */
using System.Numerics;
using Orvane.Engine.Interface;
using Orvane.Engine.Tests.Assets;

namespace Orvane.Engine.Tests.Interface;

using Assets = Engine.Assets;

public class WideScreenTests
{
    /// <summary>
    /// A window higher than wide gets a width of 1080 and a height in proportion, at most 2520: 450
    /// by 1050 gives 1080 × 1050 / 450 = 2520. Otherwise the height is 1920 and the width follows,
    /// at most 5184: 1920 by 1080 gives 3413. A square window still counts as a phone.
    /// </summary>
    [Theory]
    [InlineData(540, 960, "phone", 1080, 1920)]
    [InlineData(450, 1050, "phone", 1080, 2520)]
    [InlineData(200, 1000, "phone", 1080, 2520)]
    [InlineData(1000, 1000, "phone", 1920, 1920)]
    [InlineData(1200, 1000, "tablet", 2304, 1920)]
    [InlineData(1920, 1080, "tablet", 3413, 1920)]
    [InlineData(5120, 1440, "tablet", 5184, 1920)]
    public void The_window_decides_what_the_screen_is(int width, int height, string name, int screenWidth, int screenHeight) =>
        Assert.Equal(new DeviceProfile(name, screenWidth, screenHeight, 400), DeviceProfile.For(width, height));

    [Fact]
    public void A_panel_lies_elsewhere_while_the_screen_is_wide()
    {
        using var folder = new AssetFolder();
        folder.Write("Resources/Panels.xml", """
            <Node name="Panels">
              <Canvas />
              <Node name="Bar" anchor="stretch bottom" size="0,200" at="0,10">
                <OnWideScreen anchor="bottom" size="900,200" /><OnWideScreen from="3000" anchor="right bottom" at="-24,50" size="800,200" />
              </Node>
              <Node name="Ground" anchor="stretch"><OnWideScreen isHidden="true" /></Node>
              <Node name="Card" anchor="stretch"><OnWideScreen isOnly="true" /></Node>
              <Node name="Late" anchor="left" size="100,100" active="false"><OnWideScreen anchor="right" /></Node>
              <Node name="Pairs" size="984,456"><OnWideScreen from="1200" isForUpright="true" size="984,672" /></Node>
            </Node>
            """);
        var panels = Assets.Need<Template>("Panels").Instantiate();
        var bar = panels.Find("Bar")!.Rectangle!;
        Assert.Equal(new Rect(0, 10, 1080, 200), bar.WorldBounds);
        Assert.Equal((true, false), (panels.Find("Ground")!.IsActiveSelf, panels.Find("Card")!.IsActiveSelf));

        // An animation has moved it out of the screen: there it stays.
        bar.AnchoredPosition -= new Vector2(0, 300);
        Screen.Fit(DeviceProfile.For(1200, 1000));
        // The screen is now 2304 wide, so the centred bar starts at (2304 - 900) / 2 = 702. Its
        // height of 10 keeps the 300 it was moved down, which gives -290.
        Assert.Equal(new Rect(702, -290, 900, 200), bar.WorldBounds);
        Assert.Equal((false, true), (panels.Find("Ground")!.IsActiveSelf, panels.Find("Card")!.IsActiveSelf));

        Screen.Fit(DeviceProfile.For(2000, 1000));
        bar.AnchoredPosition += new Vector2(0, 300);
        // At 3840 the element from 3000 on takes over: 24 from the right edge and 800 wide, so
        // 3840 - 824. The move was taken back just before, so the height is the plain 50.
        Assert.Equal(new Rect(3840 - 824, 50, 800, 200), bar.WorldBounds);
        var late = panels.Find("Late")!;
        late.SetActive(true);
        // It was inactive while the screen changed and must still find its new place on waking:
        // 3840 - 100.
        Assert.Equal(3740, late.Rectangle!.WorldBounds.XMin);

        Screen.Fit(DeviceProfile.For(1000, 1000));
        // The square screen is 1920 wide but no tablet, so the bar stretches again, while the
        // element marked isForUpright applies from 1200 on.
        Assert.Equal((1920, 672), (bar.Width, panels.Find("Pairs")!.Rectangle!.Height));

        Screen.Fit(DeviceProfile.Phone);
        Assert.Equal(456, panels.Find("Pairs")!.Rectangle!.Height);
        Assert.Equal(new Rect(0, 10, 1080, 200), bar.WorldBounds);
        Assert.Equal(0, late.Rectangle.WorldBounds.XMin);
        Assert.Equal((true, false), (panels.Find("Ground")!.IsActiveSelf, panels.Find("Card")!.IsActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_pressed_is_let_go_before_the_screen_changes_and_what_is_carried_stays_in_the_hand(bool isCarrying)
    {
        using var canvas = new TestCanvas();
        canvas.Touch(TouchPhase.Began, 100, 100);
        Engine.Input.IsCarrying = isCarrying;
        Screen.Fit(DeviceProfile.Tablet);
        canvas.Host.Frame();
        // A plain press has been ended by the change, but a carried one is still held until the
        // finger lifts.
        Assert.Equal(isCarrying, Engine.Input.IsPointerHeld);

        canvas.Touch(TouchPhase.Ended, 100, 100);
        Assert.False(Engine.Input.IsCarrying);
    }
}
