using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>What the player has done with one collection.</summary>
public interface ICollection : IDisposable
{
    string CollectionID { get; }

    /// <summary>Until when the collection's next art is in its cooldown.</summary>
    DateTime NextArtUnlockTime { get; set; }

    bool WasBought { get; set; }
    bool WasGiven { get; set; }
    bool WasAcquired { get; }
    bool WasUnlockedByLevel { get; set; }

    /// <summary>-1 for none.</summary>
    int UnlockOrder { get; set; }

    /// <summary>Changing it alone does not make the record be saved.</summary>
    DateTime? UnlockTime { get; set; }
}

public interface ICollectionProgressPersistentInfo : ICollection, IObservableForChange, IJsonSerializable
{
    bool IsDefault { get; }
    bool IsEqual(ICollectionProgressPersistentInfo other);

    /// <inheritdoc cref="IArtProgressPersistentInfo.MergeUnknownData"/>
    void MergeUnknownData(ICollectionProgressPersistentInfo local, ICollectionProgressPersistentInfo cloud) { }
}

/// <inheritdoc cref="ICollection"/>
public class CollectionProgressPersistentInfo : OrvaneObject, ICollectionProgressPersistentInfo
{
    protected const string CATEGORY_ID_KEY = "CATEGORY_ID_KEY";
    private const string NEXT_ART_UNLOCK_TIME_KEY = "NEXT_ART_UNLOCK_TIME_KEY";
    private const string WAS_BOUGHT_KEY = "WAS_BOUGHT_KEY";
    public const string WAS_GIVEN_KEY = "WAS_GIVEN_KEY";
    private const string PARTICIPATED_IN_EVENT_KEY = "PARTICIPATED_IN_EVENT_KEY";
    protected const string UNLOCK_ORDER = "UNLOCK_ORDER";
    private const string WAS_UNLOCKED_BY_LEVEL = "WAS_UNLOCKED_BY_LEVEL";
    protected const string UNLOCK_TIME = "UNLOCK_TIME";
    protected const int NoUnlockOrder = -1;

    private string collectionID = "";
    private string nextArtUnlockTimeText;
    private readonly CachedValue<DateTime> nextArtUnlockTime;
    private readonly VariableWithDefault<bool> wasBought = new(false);
    private readonly VariableWithDefault<bool> wasGiven = new(false);
    private readonly VariableWithDefault<bool> wasUnlockedByLevel = new(false);
    private readonly VariableWithDefault<int> unlockOrder = new(NoUnlockOrder);
    private readonly VariableWithDefault<string?> unlockTime = new(null);

    public CollectionProgressPersistentInfo()
    {
        nextArtUnlockTimeText = GetDependency<IDateProvider>().UtcNow.IndependentFormat();
        nextArtUnlockTime = new CachedValue<DateTime>(
            () => DateTimeMethods.ReadIndependentDate(nextArtUnlockTimeText),
            time => nextArtUnlockTimeText = time.IndependentFormat(),
            loadOnStart: false);
    }

    public CollectionProgressPersistentInfo(ICollection other) : this()
    {
        collectionID = other.CollectionID;
        nextArtUnlockTimeText = other.NextArtUnlockTime.IndependentFormat();
        wasBought.Value = other.WasBought;
        wasGiven.Value = other.WasGiven;
        wasUnlockedByLevel.Value = other.WasUnlockedByLevel;
        unlockOrder.Value = other.UnlockOrder;
        UnlockTime = other.UnlockTime;
    }

    public CollectionProgressPersistentInfo(JsonNode json) : this()
    {
        json = json.AsObject;
        collectionID = json[CATEGORY_ID_KEY].Value;
        // Always written as a date: other devices read it, too.
        nextArtUnlockTimeText = ReadDateText(json[NEXT_ART_UNLOCK_TIME_KEY]) ?? DateTimeMethods.OldDate.IndependentFormat();
        wasBought.Value = json[WAS_BOUGHT_KEY].AsBool;
        wasGiven.Value = json[WAS_GIVEN_KEY].AsBool || json[PARTICIPATED_IN_EVENT_KEY].AsBool;
        wasUnlockedByLevel.Value = json[WAS_UNLOCKED_BY_LEVEL].AsBool;
        if (json.Has(UNLOCK_ORDER)) unlockOrder.Value = json[UNLOCK_ORDER].AsInt;
        unlockTime.Value = ReadDateText(json[UNLOCK_TIME]);
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public string CollectionID
    {
        get => collectionID;
        set
        {
            collectionID = value;
            OnChanged.Invoke();
        }
    }

    public DateTime NextArtUnlockTime
    {
        get => nextArtUnlockTime.Value;
        set
        {
            nextArtUnlockTime.Set(value);
            OnChanged.Invoke();
        }
    }

    public bool WasBought { get => wasBought; set => Set(wasBought, value); }
    public bool WasGiven { get => wasGiven; set => Set(wasGiven, value); }
    public virtual bool WasUnlockedByLevel { get => wasUnlockedByLevel; set => Set(wasUnlockedByLevel, value); }
    public int UnlockOrder { get => unlockOrder; set => Set(unlockOrder, value); }

    public DateTime? UnlockTime
    {
        get => unlockTime.Value is { } time ? DateTimeMethods.ReadIndependentDate(time) : null;
        set => unlockTime.Value = value?.IndependentFormat();
    }

    public bool WasAcquired => WasGiven || WasBought;

    public bool IsDefault =>
        wasBought.HasDefaultValue && wasGiven.HasDefaultValue && wasUnlockedByLevel.HasDefaultValue
        && unlockOrder.HasDefaultValue && unlockTime.HasDefaultValue;

    public bool IsEqual(ICollectionProgressPersistentInfo other) =>
        collectionID == other.CollectionID && WasBought == other.WasBought && WasGiven == other.WasGiven
        && WasUnlockedByLevel == other.WasUnlockedByLevel;

    public virtual JsonNode SerializeToJson()
    {
        var json = new JsonObject { [CATEGORY_ID_KEY] = collectionID, [NEXT_ART_UNLOCK_TIME_KEY] = nextArtUnlockTimeText };
        if (WasBought) json[WAS_BOUGHT_KEY] = true;
        if (WasGiven) json[WAS_GIVEN_KEY] = true;
        if (!unlockOrder.HasDefaultValue) json[UNLOCK_ORDER] = UnlockOrder;
        if (WasUnlockedByLevel) json[WAS_UNLOCKED_BY_LEVEL] = true;
        if (unlockTime.Value is { } time) json[UNLOCK_TIME] = time;
        return json;
    }

    private void Set<T>(VariableWithDefault<T> variable, T value)
    {
        variable.Value = value;
        OnChanged.Invoke();
    }

    /// <summary>None also for a text that is no date: one collection must not cost the player the whole record.</summary>
    private string? ReadDateText(JsonNode json)
    {
        var text = json.Value;
        if (text.Length == 0) return null;

        try
        {
            DateTimeMethods.ReadIndependentDate(text);
            return text;
        }
        catch (FormatException)
        {
            OVL.Error($"The collection '{collectionID}' has the date '{text}', which cannot be read.");
            return null;
        }
    }
}
