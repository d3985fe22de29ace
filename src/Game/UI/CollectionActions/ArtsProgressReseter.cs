using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Makes all arts of a collection blank again.</summary>
public class ArtsProgressReseter : OrvaneSceneObject, IContextMenuButton
{
    private IPlayableContentCollection? collection;

    public void Initialize(IPlayableContentCollection shown) => collection = shown;

    public void OnButtonAction()
    {
        if (collection is not { } shown) return;

        GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(
            PopupType.ResetArtsConfirmationPopup,
            popup => ((UIResetArtsConfirmationPopup)popup!).Initialize(
                shown, () => Reset(shown), () => ArtsProgressClearConfirmationPopup.Closed.LogEvent(shown.Id)),
            onClosed: null);
        CategoryContextMenu.Clicked.LogEvent(shown.Id, "ResetAllArtsButton");
    }

    public bool IsButtonActive() => collection is not null && collection.NormalizedProgress() > 0;

    public List<KeyValuePair<string, string>> GetLocalizationParams() => [];

    private void Reset(IPlayableContentCollection shown)
    {
        ArtsProgressClearConfirmationPopup.ConfirmButtonClicked.LogEvent(shown.Id);
        using (var resetArt = CreateUseCase<IResetArt>()) resetArt.Reset(shown);
        GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
    }
}
