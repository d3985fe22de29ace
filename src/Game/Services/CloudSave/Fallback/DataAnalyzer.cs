using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine.Json;
using static Orvane.Services.FallbackKeys;

namespace Orvane.Services;

public interface IFallbackDataAnalyzer : IDisposable
{
    /// <summary>What the backup holds and the record lacks.</summary>
    JsonNode GetAnalyzedData(JsonNode data);

    bool CanApplyData(JsonNode fallbackData, JsonNode analyzedData);
}

/// <summary>Compares a backup with the player's record.</summary>
public class DataAnalyzer : OrvaneObject, IFallbackDataAnalyzer
{
    private const int CollectionWeight = 5;
    private const int LargestIgnoredWeight = 49;

    [Inject] private readonly NormalExperimentConfig experiment;
    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IDataAccess dataAccess = null!;
    [Inject] private readonly IPlayerDataManager playerDataManager = null!;

    public JsonNode GetAnalyzedData(JsonNode data)
    {
        var arts = AnalyzeArts(data);
        AddPackagePurchases(data[Categories], arts);
        return new JsonObject { [Level] = data[Level].AsInt, [Categories] = AnalyzeCollections(data[Categories]), [Arts] = arts };
    }

    public bool CanApplyData(JsonNode fallbackData, JsonNode analyzedData) => fallbackData[ShouldApply].AsBool
        && (analyzedData[Level].AsInt > dataAccess.PlayerLevel
            || CollectionWeight * analyzedData[Categories].Count + analyzedData[Arts].Count > LargestIgnoredWeight);

    private static void Mark(JsonObject flags, string flag, bool isSet)
    {
        if (isSet) flags[flag] = true;
    }

    private JsonObject AnalyzeCollections(JsonNode backup)
    {
        JsonObject missing = [];
        foreach (var collection in userState.PlayableContent.MainContent.Collections.Where(collection => backup.Has(collection.Id)))
        {
            var entry = backup[collection.Id];
            JsonObject flags = [];
            Mark(flags, Bought, entry[Bought].AsBool && !collection.WasBought());
            Mark(flags, Given, entry[Given].AsBool && !collection.WasGiven());
            Mark(flags, ParticipatedInEvent, entry[ParticipatedInEvent].AsBool);
            if (flags.Count > 0) missing[collection.Id] = flags;
        }

        return missing;
    }

    private JsonObject AnalyzeArts(JsonNode data)
    {
        JsonObject missing = [];
        foreach (var art in userState.PlayableContent.AllItems)
        {
            var entry = data[data[Arts].Has(art.Id) ? Arts : DailyArts][art.Id];
            JsonObject flags = [];
            Mark(flags, Bought, entry[Bought].AsBool && !art.WasBought());
            Mark(flags, Given, entry[Given].AsBool && !art.IsGiven());
            Mark(flags, Claimed, entry[Claimed].AsBool && !art.WasClaimed());
            Mark(flags, UnlockedByAd, entry[Opened].AsBool && flags.Count == 0 && MustHaveCostAnAd(art));
            Mark(flags, Finished, entry[Finished].AsBool && !art.IsFinished());
            if (flags.Count > 0) missing[art.Id] = flags;
        }

        return missing;
    }

    private bool MustHaveCostAnAd(IPlayableContentItem art) => experiment.IsAdExperiment && !art.WasAcquired() && !art.WasUnlockedByAd()
        && art.GetInfo() is not null && !art.IsPremiumOnly() && art.Collection.Items.First().Id != art.Id;

    private void AddPackagePurchases(JsonNode backup, JsonObject missing)
    {
        var purchases =
            from collection in playerDataManager.PlayerData.CollectionProgressPersistentInfo
            from way in (IEnumerable<(string Flag, string Mark)>)[(Bought, BoughtFromCategory), (BoughtCategoryFromContextMenu, BoughtFromContextMenu)]
            where backup[collection.CollectionID][way.Flag].AsBool
            from art in dataAccess.GetCollectionProgress(collection.CollectionID)?.GetEntireArts() ?? []
            where !art.WasBought
            select (art.ArtId, way.Mark);
        foreach (var (artId, mark) in purchases)
        {
            if (!missing.Has(artId)) missing[artId] = new JsonObject();
            missing[artId][mark] = true;
        }
    }
}
