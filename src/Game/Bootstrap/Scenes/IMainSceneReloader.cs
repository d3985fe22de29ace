namespace Orvane.Bootstrap;

/// <summary>Asks for the menu to be built anew.</summary>
public interface IMainSceneReloader : IDisposable
{
    /// <summary>A reload has begun; <see cref="IMainScene.OnFullyLoaded"/> tells of its end.</summary>
    OrvaneEventSource OnMainSceneReloaded { get; set; }

    /// <summary>Reloads now or not at all: a blocked request is forgotten.</summary>
    void RequestReload(bool allowReloadEvenIfPopupOpened);

    /// <summary>For what the player has not asked for: reloads as soon as they are in a list, with nothing open that it would close, and unseen.</summary>
    void ReloadOnceInList();
}
