using Orvane.Content.UserState;
using Orvane.Framework.MainScene.UseCase;
using Orvane.Framework.Popups;

namespace Orvane.Game.Tests.Framework;

public class MainSceneReloadTests
{
    private sealed class Director : IMainSceneDirector
    {
        public int Reloads { get; private set; }
        public void OpenArtScene(IPlayableContentItem playableContentItem) => throw new NotSupportedException();
        public void Reload() => Reloads++;
    }

    private sealed class Popups : IPopupsSpawn, IPopupSystem
    {
        public bool IsOpen { get; set; }
        public IPopupSystem PopupSystem => this;
        public bool IsAnyPopupActive() => IsOpen;
    }

    [Fact]
    public void The_menu_reloads_unless_something_holds_it()
    {
        using var game = new TestGame();
        var popups = new Popups { IsOpen = true };
        Orl.AddInterface<IPopupsSpawn>(popups);
        using var reload = new MainSceneReload();
        var director = new Director();
        reload.RequestReload(true);
        reload.SetMainSceneDirector(director);

        reload.RequestReload(false);
        Assert.Equal(0, director.Reloads);
        reload.RequestReload(true);
        Assert.Equal(1, director.Reloads);

        // Until the new menu is whole, another request does nothing.
        popups.IsOpen = false;
        reload.SetMainSceneDirector(director);
        reload.RequestReload(false);
        reload.OnMainSceneFullyLoaded();
        reload.BlockReloading("ADS");
        reload.BlockReloading("ADS");
        reload.UnblockReloading("ADS");
        reload.RequestReload(false);
        Assert.Equal(1, director.Reloads);
        reload.UnblockReloading("ADS");
        reload.RequestReload(false);
        Assert.Equal(2, director.Reloads);
    }
}
