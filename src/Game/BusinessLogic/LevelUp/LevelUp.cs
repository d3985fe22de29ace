using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

/// <inheritdoc cref="ILevelUp"/>
[AutoRegister]
public class LevelUp : OrvaneObject, ILevelUp
{
    private const string DISPLAY_LEVEL_UP_POPUP_KEY = "DISPLAY_LEVELUP_POPUP_KEY";

    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IComponentsProvider _componentsProvider = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IContentUnlockStateManager _unlockStates = null!;
    [Inject] private readonly IResourcesHandlerFactory _resources = null!;
    [Inject] private readonly LevelUpPopupConfig _config;
    private readonly ResourceHandlersCleaner covers = new();

    /// <summary>What levels have opened since the last popup, by its id. Once open, a collection may no longer know its level.</summary>
    private readonly PrefsDictionary<string, int> untoldCollections = new("LevelUp_untoldCollections");

    [AutoDispose] private ILevelUpComponent? _levelUpComponent;
    private bool _isSuppressed;

    public LevelUp() => _userState.ExperienceProgression.PlayerLevel.OnLevelUp += CreateHandler<int>(TryRequestLevelUp);

    public bool WasLevelUpRequested
    {
        get => Preferences.GetInt(DISPLAY_LEVEL_UP_POPUP_KEY, 0) == 1;
        private set => Preferences.SetInt(DISPLAY_LEVEL_UP_POPUP_KEY, value ? 1 : 0);
    }

    public async Task<bool> TryDisplay(IReadOnlyList<Color> colors, bool tellsAll)
    {
        // A request may have been stored by a build that had levels.
        if (WasLevelUpRequested && !_config.IsLevelUpEnable) WasLevelUpRequested = false;
        if (!WasLevelUpRequested || _isSuppressed) return false;

        CAssert.That(_levelUpComponent is null);
        try
        {
            _levelUpComponent = UsingObjectScope(_componentsProvider.Create<ILevelUpComponent>);
            await _levelUpComponent.Show(colors, FindOpened(tellsAll));
        }
        finally
        {
            CleanUp();
        }

        // For the choice of the next art.
        _unlockStates.RefreshAfterCollectionUnlock();
        return true;
    }

    public void CancelDialog() => CleanUp();

    public void RequestLevelUp() => WasLevelUpRequested = true;

    public void SuppressLevelUp() => _isSuppressed = true;

    private void TryRequestLevelUp(int level)
    {
        var collections = _userState.PlayableContent.MainContent.Collections;
        var unlocked = collections.ThatAreUnlockedOnLevel(level).ToList();
        var shown = unlocked.Count > 0 ? unlocked : collections.ThatAreComingSoon().ToList();
        if (!_config.IsLevelUpEnable || shown.Count == 0) return;

        foreach (var collection in unlocked)
        {
            _dataModify.UnlockByLevel(collection);
            untoldCollections.Value[collection.Id] = level;
        }

        untoldCollections.Save();
        RequestLevelUp();
        FetchCovers(shown.Take(2));
    }

    /// <summary>What the new level has opened, and those before it if all are to be told; the newest come first.</summary>
    private List<IUnlockableContentCollection> FindOpened(bool tellsAll)
    {
        var collections = _userState.PlayableContent.MainContent.Collections;
        var level = _userState.ExperienceProgression.PlayerLevel.Level;
        var firstLevel = tellsAll ? untoldCollections.Value.Values.Append(level).Min() : level;
        // One that is not out yet may have this level, too, but has nothing to open.
        var levels = collections.ThatAreUnlockedByLevel().Except(collections.ThatAreComingSoon())
            .GroupBy(collection => untoldCollections.Value.GetValueOrDefault(collection.Id, collection.RequiredLevel()))
            .Where(opened => opened.Key > 0 && opened.Key <= level).OrderByDescending(opened => opened.Key).ToList();
        var told = levels.TakeWhile(opened => opened.Key >= firstLevel).ToList();
        // An earlier level may have asked for the popup, and this one opened nothing more.
        if (told.Count == 0 && !collections.ThatAreComingSoon().Any()) told = [.. levels.Take(1)];
        return [.. told.SelectMany(opened => opened)];
    }

    /// <summary>Keeps them until the popup has been shown, which would otherwise open with empty frames.</summary>
    private void FetchCovers(IEnumerable<IUnlockableContentCollection> collections)
    {
        covers.CleanUpHandlers();
        foreach (var collection in collections)
        {
            var cover = _resources.GetCollectionTextureHandler(collection.Id);
            covers.RegisterResourceHandlerForCleaning(cover);
            cover.GetResourceAsync(TaskPriority.Normal);
        }
    }

    private void CleanUp()
    {
        WasLevelUpRequested = false;
        untoldCollections.Clear();
        var component = _levelUpComponent;
        _levelUpComponent = null;
        component?.Dispose();
        covers.CleanUpHandlers();
    }
}
