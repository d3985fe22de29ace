using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>Leads from a preview to the collection of its art; going back leads to the tab from which the player came.</summary>
public sealed class UICollectionShortcutInArtPreview : OrvaneSceneObject
{
    [Field] private Node shortcutToCategoryArea = null!;
    [Field] private LocalisedLabel categoryNameParam = null!;
    [Inject] private readonly ITabsManager _tabsManager = null!;
    [Inject] private readonly IValidDateTimeProvider _validDateTime = null!;

    private IStackedBackButton _stackedBackButton = null!;
    private IPlayableContentCollection? _playableContentCollection;

    public void Initialize(IStackedBackButton stackedBackButton)
    {
        Initialize();
        _stackedBackButton = stackedBackButton;
        Hide();
        Terms.LanguageChanged += OnLocalizeChanged;
    }

    public void Display(IPlayableContentCollection playableContentCollection, TabType tabType)
    {
        _playableContentCollection = playableContentCollection;
        SetCollectionShortcutActive(UIArtPreviewController.ShouldDisplayShortcut(tabType) && playableContentCollection.IsUnlocked());
        OnLocalizeChanged();
    }

    public void Hide() => SetCollectionShortcutActive(false);

    public void SetCollectionShortcutActive(bool isActive) => shortcutToCategoryArea.SetActive(isActive);

    public void OnLocalizeChanged()
    {
        if (_playableContentCollection is { } collection) categoryNameParam.SetParameter("CATEGORY_NAME", LocalizationHelper.GetCategoryTitleTranslation(collection));
    }

    public void OnOpenCategoryButton()
    {
        if (_playableContentCollection is { } collection && collection.IsUnlocked()) OpenCategory(collection);
    }

    protected override void OnDispose()
    {
        Terms.LanguageChanged -= OnLocalizeChanged;
        base.OnDispose();
    }

    private void OpenCategory(IPlayableContentCollection collection)
    {
        const TransitionReason reason = TransitionReason.ForceChangeTabFromShortcut;
        var (origin, now) = (_tabsManager.CurrentTabType, _validDateTime.CurrentLocalDateTime);
        var target = collection.IsDaily() ? TabType.Daily : TabType.Collections;
        var intent = new Intent();
        if (target == TabType.Daily && (collection.ReleaseDate.Year, collection.ReleaseDate.Month) == (now.Year, now.Month))
        {
            _tabsManager.OpenTab(target, intent, reason);
            return;
        }

        intent.AddElement(Intent.OpenCategory, collection.Id);
        intent.AddElement(Intent.SkipBackButtonAction, "true");
        intent.AddElement(Intent.TabType, target.ToString());
        _tabsManager.OpenTab(target, intent, reason);
        _stackedBackButton.AddAction(() => _tabsManager.OpenTab(origin, null, reason));
    }
}
