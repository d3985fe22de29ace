using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum ContextMenuButtonType
{
    OpenedCollection_BuyAllLockedArtsButton = 1,
    OpenedCollection_UnloadCollectionButton = 2,
    OpenedCollection_DownloadCollectionButton = 3,
    OpenedCollection_ResetAllButton = 4,
}

/// <summary>Tells a button of the menu what it does.</summary>
public sealed class ContextMenuButtonConfiguration
{
    [Field] public ContextMenuButtonType ButtonType { get; private set; }

    [Field("action")]
    [RequiredInterface(typeof(IContextMenuButton))]
    private Node? actionNode;

    public ContextMenuButtonConfiguration() { }

    public ContextMenuButtonConfiguration(ContextMenuButtonType buttonType) => ButtonType = buttonType;

    public Action OnButtonAction => ContextMenuButton!.OnButtonAction;
    public bool IsButtonInteractable => ContextMenuButton!.IsButtonActive();
    public List<KeyValuePair<string, string>> LocalizationParams => ContextMenuButton!.GetLocalizationParams();

    public IContextMenuButton? ContextMenuButton => actionNode == null
        ? null
        : actionNode.Get<IContextMenuButton>() ?? throw new InvalidCastException($"{actionNode.Name} is no {nameof(IContextMenuButton)}.");
}

/// <summary>A button that opens a menu beside itself.</summary>
public class UIContextMenuBuilder : OrvaneSceneObject
{
    [Field] private Node spawningPoint = null!;
    [Field] private Node contextMenuTemplate = null!;
    [Field] private UIContextMenuAnimator uiContextMenuAnimator = null!;
    [Field] private List<ContextMenuButtonConfiguration> contextMenuButtonConfigurations = [];

    private UIContextMenu? menu;

    public virtual void OnSpawnMenuButton()
    {
        menu = ContextMenuSpawner.Instance!.SpawnContextMenu(contextMenuTemplate, spawningPoint, contextMenuButtonConfigurations, OnMenuClosed);
        uiContextMenuAnimator.PlayOpeningAnimation();
    }

    /// <summary>Adds a configuration that does nothing yet for each button of the menu that has none.</summary>
    public void CreateButtonsConfigurationsFromTemplate()
    {
        foreach (var button in contextMenuTemplate.GetAllInChildren<UIContextMenuButton>(includeInactive: true))
            if (!contextMenuButtonConfigurations.Exists(known => known.ButtonType == button.ButtonType))
                contextMenuButtonConfigurations.Add(new(button.ButtonType));
    }

    protected override void OnWake()
    {
        base.OnWake();
        uiContextMenuAnimator.Initialize();
    }

    protected override void OnEnabled() => Screen.Changed += CloseMenu;

    protected override void OnDisabled()
    {
        Screen.Changed -= CloseMenu;
        CloseMenu();
    }

    // The menu lies outside the scene, and would stay when the button goes, or moves with the window.
    private void CloseMenu()
    {
        if (menu != null) menu.OnCloseMenuButon();
    }

    private void OnMenuClosed()
    {
        menu = null;
        uiContextMenuAnimator.PlayClosingAnimation();
    }
}

public class UICollectionContextMenuBuilder : UIContextMenuBuilder
{
    [Field] private CollectionUnloader categoryUnloader = null!;
    [Field] private ContextMenuButtonBuyAllArtsInGallery contextMenuButtonBuyAllArtsInGallery = null!;
    [Field] private CollectionPreloader categoryPreloader = null!;
    [Field] private ArtsProgressReseter paintingsProgressReseter = null!;

    private IPlayableContentCollection _collectionInfo = null!;

    public virtual void Initialize(IPlayableContentCollection collection)
    {
        _collectionInfo = collection;
        categoryUnloader.Initialize(collection);
        contextMenuButtonBuyAllArtsInGallery.Initialize(collection);
        categoryPreloader.Initialize(collection);
        paintingsProgressReseter.Initialize(collection);
    }

    public override void OnSpawnMenuButton()
    {
        base.OnSpawnMenuButton();
        CategoryContextMenu.Opened.LogEvent(_collectionInfo.Id);
    }
}

public sealed class ContextMenuButtonBuyAllArtsInGallery : OrvaneSceneObject, IContextMenuButton
{
    private IPlayableContentCollection _collectionInfo = null!;

    public void Initialize(IPlayableContentCollection collection) => _collectionInfo = collection;

    public void OnButtonAction()
    {
        GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(
            PopupType.BuyingLockedArtsPopup, popup => popup?.Cast<UIBuyingAllLockedArtsPopup>().Initialize(_collectionInfo), null);
        CategoryContextMenu.Clicked.LogEvent(_collectionInfo.Id, "BuyAllLockedArtsButton");
    }

    public bool IsButtonActive() => _collectionInfo.Items.ThatAreBuyable().Count() > 1;

    public List<KeyValuePair<string, string>> GetLocalizationParams() =>
        [new("GALLERY_PRICE", $"{GetDependency<IPriceProvider>().GetPrice(_collectionInfo, isDiscounted: true)}")];
}
