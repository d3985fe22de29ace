using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>What the player has done with one art.</summary>
public interface IArt
{
    string ArtId { get; }
    string ArtCollectionId { get; }

    /// <summary>At least once, whatever came after.</summary>
    bool WasFinished { get; set; }

    /// <summary>From 0 to 1.</summary>
    float NormalizedProgress { get; set; }

    bool IsFinished { get; }
    bool IsStarted { get; }

    /// <summary>Since 1970.</summary>
    double? ArtFinishedTimeInMillis { get; set; }

    bool WasUnlockedByAd { get; set; }
    bool WasBought { get; set; }
    bool WasGiven { get; set; }
    bool WasAcquired { get; }
    bool WasClaimed { get; set; }
}

public interface IArtProgressPersistentInfo : IArt, IObservableForChange, IJsonSerializable, IDisposable
{
    bool IsDefault { get; }
    bool IsEqual(IArtProgressPersistentInfo other);

    /// <summary>Keeps nothing: members that this version does not know end with it.</summary>
    void MergeUnknownData(IArtProgressPersistentInfo local, IArtProgressPersistentInfo cloud) { }
}

/// <inheritdoc cref="IArt"/>
public class ArtProgressPersistentInfo : IArtProgressPersistentInfo
{
    private const string ART_ID_KEY = "ART_ID_KEY";
    private const string ART_CAT_ID_KEY = "ART_CAT_ID_KEY";
    private const string NORMALIZED_PROGRESS_KEY = "NORMALIZED_PROGRESS_KEY";
    private const string WAS_UNLOCKED_BY_AD = "WAS_UNLOCKED_BY_AD";
    private const string WAS_FINISHED = "WAS_FINISHED";
    private const string WAS_BOUGHT_KEY = "WAS_BOUGHT_KEY";
    private const string WAS_GIVEN_KEY = "WAS_GIVEN_KEY";
    private const string WAS_CLAIMED_KEY = "WAS_CLAIMED_KEY";
    private const string ART_FINISHED_MILLIS = "ART_FINISHED_MILLIS";

    private static readonly string[] Keys =
    [
        ART_ID_KEY, ART_CAT_ID_KEY, NORMALIZED_PROGRESS_KEY, WAS_UNLOCKED_BY_AD, WAS_FINISHED, WAS_BOUGHT_KEY, WAS_GIVEN_KEY, WAS_CLAIMED_KEY, ART_FINISHED_MILLIS,
    ];

    private static readonly HashSet<string> RemovedKeys = ["NUMBER_OF_SOLD_KEY", "UNLOCK_TYPE_KEY"];

    private string artId = "";
    private string artCollectionId = "";
    private readonly VariableWithDefault<float> normalizedProgress = new(0);
    private readonly VariableWithDefault<bool> wasUnlockedByAd = new(false);
    private readonly VariableWithDefault<bool> wasFinished = new(false);
    private readonly VariableWithDefault<bool> wasBought = new(false);
    private readonly VariableWithDefault<bool> wasGiven = new(false);
    private readonly VariableWithDefault<bool> wasClaimed = new(false);
    private readonly VariableWithDefault<string> finishedTime = new("");

    // Thousands of arts are written with each save, and one of them has changed.
    private JsonObject? written;

    public ArtProgressPersistentInfo() { }

    public ArtProgressPersistentInfo(IArtProgressPersistentInfo other)
    {
        artId = other.ArtId;
        artCollectionId = other.ArtCollectionId;
        normalizedProgress.Value = other.NormalizedProgress;
        wasUnlockedByAd.Value = other.WasUnlockedByAd;
        wasFinished.Value = other.WasFinished;
        wasBought.Value = other.WasBought;
        wasGiven.Value = other.WasGiven;
        wasClaimed.Value = other.WasClaimed;
        finishedTime.Value = other.ArtFinishedTimeInMillis.AsString();
    }

    public ArtProgressPersistentInfo(JsonNode json)
    {
        var document = json.AsObject;
        artId = json[ART_ID_KEY].Value;
        artCollectionId = json[ART_CAT_ID_KEY].Value;
        normalizedProgress.Value = json[NORMALIZED_PROGRESS_KEY].AsFloat is var progress && float.IsFinite(progress) ? progress : 0;
        wasUnlockedByAd.Value = json[WAS_UNLOCKED_BY_AD].AsBool;
        wasFinished.Value = json[WAS_FINISHED].AsBool || IsFinished;
        wasBought.Value = json[WAS_BOUGHT_KEY].AsBool;
        wasGiven.Value = json[WAS_GIVEN_KEY].AsBool;
        wasClaimed.Value = json[WAS_CLAIMED_KEY].AsBool;
        finishedTime.Value = json[ART_FINISHED_MILLIS].Value;

        // What has just the members that we would write is what we would write: older forms have others, or all of them as texts.
        if (document.Keys.All(IsWritten) && Keys.Count(IsWritten) == document.Count && document.Children.Count(member => member.IsText) == 2) written = document;
    }

    /// <summary>Also raised when a value is set to what it was.</summary>
    public OrvaneEventSource OnChanged { get; set; } = new();

    public string ArtId
    {
        get => artId;
        set
        {
            artId = value;
            Change();
        }
    }

    public string ArtCollectionId
    {
        get => artCollectionId;
        set
        {
            artCollectionId = value;
            Change();
        }
    }

    public float NormalizedProgress
    {
        get => normalizedProgress;
        set
        {
            // No document can hold it, and nothing of the record would ever be saved again.
            if (!float.IsFinite(value))
            {
                OVL.Error($"The progress of art '{artId}' stays {NormalizedProgress}: {value} is none.");
                return;
            }

            normalizedProgress.Value = value;
            if (IsFinished) WasFinished = true;
            Change();
        }
    }

    public bool WasFinished { get => wasFinished; set => Set(wasFinished, value); }
    public bool WasUnlockedByAd { get => wasUnlockedByAd; set => Set(wasUnlockedByAd, value); }
    public bool WasBought { get => wasBought; set => Set(wasBought, value); }
    public bool WasGiven { get => wasGiven; set => Set(wasGiven, value); }
    public bool WasClaimed { get => wasClaimed; set => Set(wasClaimed, value); }

    public double? ArtFinishedTimeInMillis
    {
        get => finishedTime.Value.AsNullableDouble();
        set => Set(finishedTime, value.AsString());
    }

    public bool IsFinished => normalizedProgress >= 1 || MathMethods.Approximately(normalizedProgress, 1);

    public bool IsStarted => normalizedProgress > 0;

    public bool WasAcquired => WasBought || WasGiven;

    public bool IsDefault =>
        normalizedProgress.HasDefaultValue && wasUnlockedByAd.HasDefaultValue && wasFinished.HasDefaultValue
        && wasBought.HasDefaultValue && wasGiven.HasDefaultValue && wasClaimed.HasDefaultValue;

    public bool IsEqual(IArtProgressPersistentInfo other) =>
        artId == other.ArtId && artCollectionId == other.ArtCollectionId
        && MathMethods.Approximately(normalizedProgress, other.NormalizedProgress)
        && WasUnlockedByAd == other.WasUnlockedByAd && WasFinished == other.WasFinished
        && WasBought == other.WasBought && WasGiven == other.WasGiven && WasClaimed == other.WasClaimed;

    /// <summary>Members of older documents that are no longer read or written.</summary>
    public IReadOnlySet<string> GetRemovedKeys() => RemovedKeys;

    public JsonNode SerializeToJson()
    {
        if (written is not null) return written;

        written = new JsonObject();
        foreach (var key in Keys)
            if (IsWritten(key)) written[key] = GetMember(key);
        return written;
    }

    public void Dispose() { }

    private bool IsWritten(string key) => key switch
    {
        ART_ID_KEY or ART_CAT_ID_KEY => true,
        NORMALIZED_PROGRESS_KEY => !normalizedProgress.HasDefaultValue,
        WAS_UNLOCKED_BY_AD => WasUnlockedByAd,
        WAS_FINISHED => WasFinished,
        WAS_BOUGHT_KEY => WasBought,
        WAS_GIVEN_KEY => WasGiven,
        WAS_CLAIMED_KEY => WasClaimed,
        ART_FINISHED_MILLIS => ArtFinishedTimeInMillis is not null,
        _ => false,
    };

    private JsonNode GetMember(string key) => key switch
    {
        ART_ID_KEY => artId,
        ART_CAT_ID_KEY => artCollectionId,
        NORMALIZED_PROGRESS_KEY => normalizedProgress.Value,
        ART_FINISHED_MILLIS => ArtFinishedTimeInMillis!.Value,
        // Flags are written only when they are set.
        _ => true,
    };

    private void Set<T>(VariableWithDefault<T> variable, T value)
    {
        variable.Value = value;
        Change();
    }

    private void Change()
    {
        written = null;
        OnChanged.Invoke();
    }
}
