namespace Orvane.BusinessLogic;

/// <summary>Shows the popup of a running event.</summary>
public interface IGameEventLauncherPopupUseCase : IDisposable
{
    Task TryDisplayGameEventPopup();
}

public interface IGameEventLauncherBannerUseCase : IDisposable
{
    void TryDisplayGameEventBanner();
}

/// <summary>Knows which seasonal event runs.</summary>
public interface IGameEventsManager
{
    void RefreshActiveEvent();
}

public interface IGameEventHelper
{
    void RefreshGameEventState();
    bool IsGameEventActive();
}
