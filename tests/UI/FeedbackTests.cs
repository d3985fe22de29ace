using Orvane.Engine;
using Orvane.Framework;

namespace Orvane.UI.Tests;

public sealed class FeedbackTests
{
    [Fact]
    public void Rating_shows_the_game_in_the_store()
    {
        using var world = new InterfaceWorld();
        var opened = "";
        SystemActions.Register("market", link => (opened = link.OriginalString) != "");

        world.Popups.SpawnOnDemand<UIRateMePopup>(PopupType.RateMePopup, null)!.OnSubmitButton();

        Assert.Equal("market://details?id=" + Device.ApplicationId, opened);
    }
}
