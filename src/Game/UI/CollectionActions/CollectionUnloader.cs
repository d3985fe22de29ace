using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Removes the downloaded files of a collection.</summary>
public class CollectionUnloader : OrvaneSceneObject, IContextMenuButton
{
    private IPlayableContentCollection? collection;

    public void Initialize(IPlayableContentCollection shown) => collection = shown;

    public void OnButtonAction()
    {
        if (collection is not { } shown) return;

        GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(
            PopupType.UnloadGalleryConfirmationPopup,
            popup => ((UIUnloadCollectionConfirmationPopup)popup!).Initialize(
                shown, () => Unload(shown), () => UnloadCategoryConfirmationPopup.Closed.LogEvent(shown.Id)),
            onClosed: null);
        CategoryContextMenu.Clicked.LogEvent(shown.Id, "UnloadCategoryButton");
    }

    public bool IsButtonActive() => true;

    public List<KeyValuePair<string, string>> GetLocalizationParams() => [];

    private void Unload(IPlayableContentCollection shown)
    {
        UnloadCategoryConfirmationPopup.UnloadButtonClicked.LogEvent(shown.Id);
        GetDependency<IOfflineContentModeHelper>().SetCollectionAvailableInOfflineMode(shown.Id, false);
        using (var dataRemover = CreateUseCase<IPlayableItemGameplayDataRemover>()) dataRemover.ClearArtsDataFromCollection(shown);
        GetDependency<IOpenedCollectionPersistence>().Clear();
        GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
    }
}
