using System.Globalization;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.UI;
using Timer = Orvane.Toolkit.Timer;

namespace Orvane.BusinessLogic;

public interface ILevelUpView : IDisposable
{
    /// <summary>Until the player presses OK.</summary>
    Task Display(IReadOnlyList<Color> confettiColors, List<IUnlockableContentCollection> opened);
}

/// <summary>Shows the new level with the collections that were opened, or else with those that come soon.</summary>
[AutoRegisterPopupView(nameof(PopupType.LevelUpPopup))]
public sealed class LevelUpView : UIPopupView, ILevelUpView
{
    private const int FirstWideLevel = 100;

    [Field] private Text _level = null!;
    [Field] private Text _firstCategoryName = null!;
    [Field] private Text _secondCategoryName = null!;
    [Field] private LocalisedLabel _firstCategoryNameLocalization = null!;
    [Field] private LocalisedLabel _secondCategoryNameLocalization = null!;
    [Field] private UIShowItemImage _categoryBanner1_1 = null!;
    [Field] private UIShowItemImage _categoryBanner2_1 = null!;
    [Field] private UIShowItemImage _categoryBanner2_2 = null!;
    [Field] private Node _categoryHolder1_1 = null!;
    [Field] private Node _categoryHolder2_1 = null!;
    [Field] private Node _categoryHolder2_2 = null!;
    [Field] private ConfettiAnimation _confettiAnimation = null!;

    /// <summary>For where no picture lends its own.</summary>
    [Field] private List<Color> usualConfettiColors = [];

    [Field] private Text _categoryProgress = null!;

    /// <summary>How many more the level opens than the two that have room.</summary>
    [Field] private Text _furtherCategories = null!;

    [Field] private Node _furtherCategoriesHolder = null!;
    [Field] private Node _allCategoriesUnlockedText = null!;
    [Field] private Node _categoryUnlockedText = null!;
    [Field] private Node _categoryUpcomingTextText = null!;
    [Field] private Node _comingSoonSingleBanner = null!;
    [Field] private Timer _comingSoonSingleTimer = null!;
    [Field] private Node _comingSoonDoubleImageBanner = null!;
    [Field] private Timer _comingSoonDoubleImageTimer = null!;
    [Field] private int _levelFontSizeBefore100 = 16;
    [Field] private int _levelFontSizeAfter100 = 13;

    private readonly AsyncTrigger _trigger = new();
    private ResourceHandlersCleaner? _handlersCleaner;

    private IUserState UserState => GetDependency<IUserState>();
    private int Level => UserState.ExperienceProgression.PlayerLevel.Level;

    public Task Display(IReadOnlyList<Color> confettiColors, List<IUnlockableContentCollection> opened)
    {
        _handlersCleaner = new ResourceHandlersCleaner();
        _confettiAnimation.Initialize(confettiColors.Count > 0 ? confettiColors : usualConfettiColors);
        DisplayPopup(opened);
        return Async.WaitFor(_trigger);
    }

    public void OnOkButton() => _trigger.Invoke();

    /// <summary>The template's animation calls this while the number is turned away.</summary>
    public void RefreshLevelVisual()
    {
        if (_handlersCleaner is null) return;

        _level.Content = Level.ToString(CultureInfo.InvariantCulture);
        UsingObjectScope(_confettiAnimation.StartAnimation);
    }

    protected override void OnDispose()
    {
        _handlersCleaner?.CleanUpHandlers();
        _handlersCleaner = null;
        base.OnDispose();
    }

    public override void Dispose()
    {
        base.Dispose();
        UIPopup.ClosePopup();
    }

    private void DisplayPopup(List<IUnlockableContentCollection> opened)
    {
        var comingSoon = UserState.PlayableContent.MainContent.Collections.ThatAreComingSoon().ToList();
        _firstCategoryName.Node.SetActive(true);
        _level.Content = (Level - 1).ToString(CultureInfo.InvariantCulture);
        _level.FontSize = Level < FirstWideLevel ? _levelFontSizeBefore100 : _levelFontSizeAfter100;
        _comingSoonSingleBanner.SetActive(false);
        _comingSoonDoubleImageBanner.SetActive(false);
        SetUpTitles(isAnyUnlocked: opened.Count > 0);

        _categoryProgress.Node.SetActive(opened.Count == 1);
        if (opened.Count > 0)
        {
            _categoryProgress.Content = opened[0].GetProgressText();
            PrepareCollectionsInfoToDispaly(opened);
        }
        else if (comingSoon.Count > 0)
        {
            PrepareCollectionsInfoToDispaly(comingSoon);
            ShowCountdown(comingSoon);
        }
        else
        {
            OVL.Error("LevelUpView. DisplayPopup. There are no collections to display. You shouldn't be here!");
            _trigger.Invoke();
        }

        Node.SetActive(true);
    }

    private void SetUpTitles(bool isAnyUnlocked)
    {
        _categoryUnlockedText.SetActive(isAnyUnlocked);
        _allCategoriesUnlockedText.SetActive(!isAnyUnlocked);
        _categoryUpcomingTextText.SetActive(!isAnyUnlocked);
    }

    private void ShowCountdown(List<IUnlockableContentCollection> comingSoon)
    {
        var (banner, timer) = comingSoon.Count == 1
            ? (_comingSoonSingleBanner, _comingSoonSingleTimer)
            : (_comingSoonDoubleImageBanner, _comingSoonDoubleImageTimer);
        banner.SetActive(true);
        timer.StartTimer(GetDependency<IDateProvider>().UtcNow, comingSoon[0].ReleaseDate, true);
    }

    private void PrepareCollectionsInfoToDispaly(List<IUnlockableContentCollection> collections)
    {
        var isSingle = collections.Count < 2;
        _categoryHolder1_1.SetActive(isSingle);
        _categoryHolder2_1.SetActive(!isSingle);
        _categoryHolder2_2.SetActive(!isSingle);
        _secondCategoryName.Node.SetActive(!isSingle);
        // One name stands as on a folder of the library, two each below their cover.
        _firstCategoryName.Alignment = isSingle ? TextAlignment.Left : TextAlignment.Center;

        ShowCollection(collections[0].Id, _firstCategoryNameLocalization, isSingle ? _categoryBanner1_1 : _categoryBanner2_1);
        if (!isSingle) ShowCollection(collections[1].Id, _secondCategoryNameLocalization, _categoryBanner2_2);

        _furtherCategoriesHolder.SetActive(collections.Count > 2);
        _furtherCategories.Content = $"+{collections.Count - 2}";
    }

    private void ShowCollection(string id, LocalisedLabel title, UIShowItemImage banner)
    {
        title.Term = LocalizationTermsHelper.GetCollectionTitleTerm(id);
        Async.Run(() => ShowCover(id, banner));
    }

    private async Task ShowCover(string id, UIShowItemImage banner)
    {
        try
        {
            if (await Async.WaitFor(GetDependency<IResourcesHandlerFactory>().GetCover(id, _handlersCleaner!)) is { } cover) banner.ShowImage(cover);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            OVL.Error("An exception has been caught in promise! Id: " + id);
            GetDependency<ICrashReporterLogger>().LogException(failure);
        }
    }
}
