using System.Reflection;
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class MainSceneReloadTests
{
    private sealed class Director : IMainSceneDirector
    {
        public int Reloads { get; private set; }
        public void OpenArtScene(IPlayableContentItem playableContentItem) => throw new NotSupportedException();
        public void Reload() => Reloads++;
    }

    /// <summary>A popup system of which nothing is asked but whether a popup is open.</summary>
    public class Popups : DispatchProxy
    {
        private bool isOpen = true;

        public static IPopupsSpawn Make(out Action close)
        {
            var spawn = Create<IPopupsSpawn, Popups>();
            var system = Create<IPopupSystem, Popups>();
            var state = (Popups)(object)system;
            ((Popups)(object)spawn).system = system;
            close = () => state.isOpen = false;
            return spawn;
        }

        private IPopupSystem? system;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => method!.Name switch
        {
            "get_PopupSystem" => system,
            nameof(IPopupSystem.IsAnyPopupActive) => isOpen,
            _ => throw new NotSupportedException(),
        };
    }

    [Fact]
    public void The_menu_reloads_unless_something_holds_it()
    {
        using var game = new TestGame();
        Orl.AddInterface(Popups.Make(out var closePopup));
        using var reload = new MainSceneReload();
        var director = new Director();
        reload.RequestReload(true);
        reload.SetMainSceneDirector(director);

        reload.RequestReload(false);
        Assert.Equal(0, director.Reloads);
        reload.RequestReload(true);
        Assert.Equal(1, director.Reloads);

        // Until the new menu is whole, another request does nothing.
        closePopup();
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
