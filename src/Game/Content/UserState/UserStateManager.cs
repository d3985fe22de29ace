using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <inheritdoc cref="IUserState"/>
public class UserStateManager : OrvaneObject, IUserState
{
    private readonly LegacyAccessCache cache;
    [AutoDispose] private readonly PlayableContent playableContent;
    [AutoDispose] private readonly ExperienceProgression experienceProgression;

    public UserStateManager(
        LegacyAccessCache cache,
        ICoreUpdateSuppressListener suppressListener,
        IPlayerExpManager expManager,
        ICoreTransactionsEvents transactions,
        IContentUnlockStateManager unlockStates,
        IPlayerLevelManager levelManager)
    {
        this.cache = cache;
        playableContent = new PlayableContent(cache, suppressListener, this);
        playableContent.Initialize();

        transactions.OnPlayableItemCompletionChanged += CreateHandler<IPlayableContentItem>(OnCompletionChanged);
        // What the library does not show has nobody to tell.
        unlockStates.OnArtUnlockStateChanged += CreateHandler<string>(id =>
        {
            if (this.cache.GetItem(id) is { } item) item.OnChanged.Invoke(item);
        });
        unlockStates.OnCollectionUnlockStateChanged += CreateHandler<string>(id => this.cache.GetCollection(id)?.OnChanged.Invoke());
        experienceProgression = new ExperienceProgression(expManager, levelManager);
    }

    public OrvaneEventSource<IPlayableContentItem> OnPlayableItemChanged { get; set; } = new();

    public IPlayableContent PlayableContent => playableContent;

    public IExperienceProgression ExperienceProgression => experienceProgression;

    private void OnCompletionChanged(IPlayableContentItem item)
    {
        OnPlayableItemChanged.Invoke(item);
        item.OnChanged.Invoke(item);
        item.Collection.OnChanged.Invoke();
    }
}

public interface IExperienceProgression
{
    IPlayerLevel PlayerLevel { get; }
}

/// <inheritdoc cref="IExperienceProgression"/>
public class ExperienceProgression(IPlayerExpManager expManager, IPlayerLevelManager levelManager) : OrvaneObject, IExperienceProgression
{
    [AutoDispose] private readonly PlayerLevel playerLevel = new(expManager, levelManager);

    public IPlayerLevel PlayerLevel => playerLevel;
}

public interface IPlayerLevel
{
    int Level { get; }
    int Experience { get; }
    int ExperienceToNextLevel { get; }

    /// <summary>With the new level.</summary>
    OrvaneEventSource<int> OnLevelUp { get; set; }

    OrvaneEventSource OnExperienceChanged { get; set; }
}

/// <inheritdoc cref="IPlayerLevel"/>
public class PlayerLevel : OrvaneObject, IPlayerLevel
{
    [Inject] private readonly IExpRequiredInfo _expRequiredInfo = null!;
    [Inject] private readonly IDataAccess _dataAccess = null!;

    public PlayerLevel(IPlayerExpManager expManager, IPlayerLevelManager levelManager)
    {
        expManager.OnExpAdded += CreateHandler(OnExperienceChanged);
        levelManager.OnLevelUp += CreateHandler<int>(level => OnLevelUp.Invoke(level));
    }

    [LogEvent("PlayerProgress", "LevelUp", ["currentLevel"])]
    public OrvaneEventSource<int> OnLevelUp { get; set; } = new();

    public OrvaneEventSource OnExperienceChanged { get; set; } = new();

    public int Level => _dataAccess.PlayerLevel;
    public int Experience => _dataAccess.PlayerExp;
    public int ExperienceToNextLevel => _expRequiredInfo.GetExpRequiredForNextLevel(Level);
}
