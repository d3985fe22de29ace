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

    /// <summary>The first level since the last popup; 0 when none is to be told.</summary>
    private readonly PrefsValue<int> firstUntoldLevel = new("LevelUp_firstUntoldLevel", 0);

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
            var level = _userState.ExperienceProgression.PlayerLevel.Level;
            await _levelUpComponent.Show(colors, firstLevel: tellsAll && firstUntoldLevel.Value > 0 ? Math.Min(firstUntoldLevel.Value, level) : level);
        }
        finally
        {
            CleanUp();
        }

        // Not before the popup, which finds its collections by the levels that they had; not later, for the choice of the next art.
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

        foreach (var collection in unlocked) _dataModify.UnlockByLevel(collection);
        if (firstUntoldLevel.Value == 0) firstUntoldLevel.Value = level;
        RequestLevelUp();
        FetchCovers(shown.Take(2));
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
        firstUntoldLevel.Value = 0;
        var component = _levelUpComponent;
        _levelUpComponent = null;
        component?.Dispose();
        covers.CleanUpHandlers();
    }
}
