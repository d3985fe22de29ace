using Orvane.Engine.Json;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>Leads from a tapped notification to the daily pictures. A player who is at a picture finds them when he leaves it.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class DailyNotificationOpener : OrvaneUseCase, IAutoRunUseCase
{
    public Task Run()
    {
        GetDependency<IIntentProvider>().OnIntentArrived += CreateHandler<JsonObject>(Open);
        return Async.WaitForever();
    }

    private void Open(JsonObject extras)
    {
        if (!extras.Has(NotificationExtras.ArtId)) return;

        GetDependency<IOpenedCollectionPersistence>().Clear();
        GetDependency<ITabsPersistence>().SetLastOpenedTab(TabType.Daily);
        var isInMenu = GetDependency<IOpenedSceneInfo>() is { IsApplicationStarted: true, IsGameplayActive: false }
            && !GetDependency<ILoadingScreenManager>().IsActive;
        if (!isInMenu) return;

        // They would cover it.
        GetDependency<IGameSettingsLogic>().HideGameSettings();
        GetDependency<ITabsManager>().OpenTab(TabType.Daily, null, TransitionReason.ForceChangeTabFromShortcut);
    }
}
