using System.Numerics;
using Orvane.Engine;

namespace Orvane.Tours.Tests;

public class FirstMinuteTour
{
    [Fact]
    public void A_new_player_paints_at_once_and_cannot_be_locked_out()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);
        tour.See("Tap the picture to colour");
        tour.Seconds(1);
        tour.Picture("the first picture");

        tour.DoubleTap(Tour.Middle);
        tour.See("SwipeTutorialPopup_SKU_Coloring/Window");
        tour.Seconds(1);
        Assert.True(Sight.Shows("Draw anything!"));
        tour.Picture("the lesson");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("SwipeTutorialPopup_SKU_Coloring");
        Assert.True(Scenes.IsLoaded("ArtSceneColoring"));
        tour.Drag(Tour.Middle, Tour.Middle + new Vector2(200, 100));
        tour.Seconds(2);
        tour.Picture("painting");

        tour.KillAndRestart();
        tour.Until(() => Tour.IsUncovered && Scenes.IsLoaded("MainScene"));
        tour.Seconds(1);
        tour.Picture("the next start");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_only_clicks_with_the_mouse_is_shown_how_to_draw(bool hasDrawn)
    {
        using var tour = new Tour("--size 1920x1080");
        tour.Until(() => Tour.IsUncovered);
        tour.Seconds(1);
        Input.IsMouse = true;
        tour.DoubleTap(Tour.Middle);
        tour.Seconds(2);
        if (hasDrawn) tour.Drag(Tour.Middle, Tour.Middle + new Vector2(200, 100));
        for (var click = 0; click < 15; click++)
        {
            tour.Tap(Tour.Middle + click * new Vector2(9, 5));
            tour.Seconds(1);
        }

        tour.Seconds(6);
        tour.Picture("after half a minute");
        Assert.Equal(!hasDrawn, Sight.Shows("Hold the mouse button down and colour!"));
    }

    [Fact]
    public void One_data_folder_is_one_phone_and_another_is_somebody_else()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);
        var phone = Device.Id;

        tour.SwitchTo("second");
        tour.Until(() => Tour.IsUncovered);
        Assert.NotEqual(phone, Device.Id);

        tour.SwitchTo("first");
        tour.Until(() => Tour.IsUncovered);
        Assert.Equal(phone, Device.Id);
    }
}
