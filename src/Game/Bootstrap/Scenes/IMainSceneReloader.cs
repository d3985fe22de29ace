using Orvane.Bootstrap;

namespace Orvane.Bootstrap;

/// <summary>Asks for the menu to be built anew.</summary>
public interface IMainSceneReloader : IDisposable
{
    /// <summary>A reload has begun; <see cref="IMainScene.OnFullyLoaded"/> tells of its end.</summary>
    OrvaneEventSource OnMainSceneReloaded { get; set; }

    /// <summary>Reloads now or not at all: a blocked request is forgotten.</summary>
    void RequestReload(bool allowReloadEvenIfPopupOpened);
}

/// <summary>For the menu itself, which is the only one that can be reloaded while it is open.</summary>
public interface IMainSceneReloadManager
{
    void SetMainSceneDirector(IMainSceneDirector mainSceneDirector);
    void ClearMainSceneDirector();
    void OnMainSceneFullyLoaded();
}

/// <summary>Holds reloads off while something runs that they would break.</summary>
public interface IMainSceneReloaderBlocker
{
    void BlockReloading(string source);
    void UnblockReloading(string source);
}
