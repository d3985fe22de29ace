using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Engine;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>What popup and banner of an event share: the event, and what its button does.</summary>
public abstract class GameEventLauncher : OrvaneUseCase
{
    /// <summary>One card is enough for all games of the device.</summary>
    private const string LastOfDevice = "event-displayed";

    [AutoDispose] private readonly IPremiumShopOpenUseCase shop;
    [AutoDispose] private readonly IOpenEventCollectionUseCase openEventCollection;
    private readonly PrefsValue<string> lastDisplayed = new("GameEventPopupDisplayed", "");

    protected GameEventLauncher()
    {
        (Manager, Helper) = (GetDependency<IGameEventsManager>(), GetDependency<IGameEventHelper>());
        (shop, openEventCollection) = (CreateUseCase<IPremiumShopOpenUseCase>(), CreateUseCase<IOpenEventCollectionUseCase>());
    }

    /// <summary>With the names of the event and of its collection.</summary>
    public OrvaneEventSource<string, string> OnGameEventOpenCategory { get; set; } = new();

    protected IGameEventsManager Manager { get; }
    protected IGameEventHelper Helper { get; }

    /// <summary>Notes that the event's card is shown, and tells whether it has been before.</summary>
    protected bool NoteCard(GameEventData data)
    {
        var (key, season) = (data.GameEventNameKey, $"{data.GameEventNameKey} {data.StartDate.Year}");
        // Notes of earlier versions have no year. Nor has the game's own memory, which counts only until there is a note.
        var last = DeviceNotes.Read(LastOfDevice) ?? lastDisplayed.Value;
        lastDisplayed.Value = key;
        DeviceNotes.Write(LastOfDevice, season);
        return !string.IsNullOrEmpty(key) && (last == season || last == key);
    }

    protected async Task CarryOut(GameEventButtonAction action, GameEventData data)
    {
        switch (action)
        {
            case GameEventButtonAction.ClosePopup:
                break;
            case GameEventButtonAction.OpenCategory:
                OpenCategory(data.GameEventName, data.StartButtonCategoryName!);
                break;
            case GameEventButtonAction.OpenPremiumShop:
                await Async.WaitFor(shop.OpenPremiumShop());
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(action), action, null);
        }
    }

    private void OpenCategory(string eventName, string collectionId)
    {
        if (GetDependency<IUserState>().PlayableContent.MainContent.Collections.Find(collectionId) is not { } collection) return;

        OnGameEventOpenCategory.Invoke(eventName, collectionId);
        openEventCollection.OpenCollection(collection);
    }
}

public interface IOpenEventCollectionUseCase : IDisposable
{
    void OpenCollection(IPlayableContentCollection collection);
}

/// <summary>Builds the menu anew, with the collection open in the library.</summary>
[AutoRegisterUseCase]
public sealed class OpenEventCollection : OrvaneUseCase, IOpenEventCollectionUseCase
{
    [Inject] private readonly IOpenedCollectionPersistence openedCollection = null!;

    public void OpenCollection(IPlayableContentCollection collection)
    {
        openedCollection.SetCollection(collection);
        GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
        GetDependency<ITabsPersistence>().SetLastOpenedTab(TabType.Collections);
    }
}
