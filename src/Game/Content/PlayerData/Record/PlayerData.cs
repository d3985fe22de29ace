using Orvane.Engine.Json;
using Orvane.Services;
using CollectionRecord = Orvane.Content.CollectionProgressPersistentInfo;

namespace Orvane.Content;

/// <summary>
/// Everything that the game keeps about the player, and the JSON document that it is stored, uploaded and merged as. What
/// has its default value is left out of the document; dates are UTC.
/// </summary>
public class PlayerData : OrvaneObject
{
    private const string USER_ID = "USER_ID";
    private const string ART_PROGRESSES_KEY = "ART_PROGRESSES_KEY";
    private const string CATEGORY_PROGRESSES_KEY = "CATEGORY_PROGRESSES_KEY";
    private const string DAILY_CATEGORIES_PROGRESS_KEY = "DAILY_CATEGORIES_PROGRESS_KEY";
    public const string PLAYER_LEVEL_KEY = "PLAYER_LEVEL_KEY";
    private const string PLAYER_EXP_KEY = "PLAYER_EXP_KEY";
    private const string APP_VERSION_KEY = "APP_VERSION_KEY";
    private const string WAS_FACEEBOK_PICTURE_GRANTED_KEY = "WAS_FACEEBOK_PICTURE_GRANTED_KEY";
    private const string EXPERIMENT_VARIATION_KEY = "EXPERIMENT_VARIATION_KEY";
    private const string USER_COUNTRY_TIER = "USER_COUNTRY_TIER";
    private const string PREMIUM_CURRENCY_KEY = "PREMIUM_CURRENCY_KEY";
    private const string HAS_USED_SOCIAL_INVITATION = "HAS_USED_SOCIAL_INVITATION";
    private const string HAS_FIRST_INSTALL_TIME_KEY = "HAS_FIRST_INSTALL_TIME_KEY";
    private const string FIRST_INSTALL_TIME_KEY = "FIRST_INSTALL_TIME_KEY";
    private const string CLOUD_SAVE_ID = "CLOUD_SAVE_ID";
    private const string CLOUD_FORMAT_VERSION = "CLOUD_FORMAT_VERSION";
    public const string SAVE_DATE_KEY = "SAVE_DATE_KEY";

    [Inject] private readonly IDateProvider _dateProvider = null!;
    [Inject] private readonly ICloudVersionChecker _cloudVersionChecker = null!;
    private readonly GenericParser _parser = new();
    private readonly EventSink _valueChanged;

    private ObservableValue<string> _userID = null!;
    private ObservableValue<int> _playerLevel = null!;
    private ObservableValue<int> _playerExp = null!;
    private ObservableValue<string> _appVersion = null!;
    private ObservableValue<bool> _wasFacebookPictureGranted = null!;
    private ObservableValue<int> _experimentVariation = null!;
    private ObservableValue<bool> _hasUsedSocialInvitation = null!;
    private ObservableValue<bool> _hasFirstValidDateTimeDownloaded = null!;
    private ObservableValue<DateTime> _firstValidDateTimeDownloaded = null!;
    private ObservableValue<DateTime> _saveDate = null!;
    private ObservableValue<string> _cloudSaveID = null!;
    private ObservableValue<int> _cloudFormatVersion = null!;
    private Lists? _lists;

    public PlayerData()
    {
        _valueChanged = new EventSink(() => OnChanged.Invoke());
        OnChanged.RegisterHandler(new EventSink(MarkDirty));
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    /// <summary>The first change since the last save; the record is marked only after it.</summary>
    public OrvaneEventSource OnBecomeDirty { get; set; } = new();

    public bool NeedsSave { get; private set; }

    public DateTime LastDirtyTime { get; private set; }

    public string UserID { get => _userID; set => _userID.Value = value; }
    public int PlayerLevel { get => _playerLevel; set => _playerLevel.Value = value; }

    /// <summary>Within the level.</summary>
    public int PlayerExp { get => _playerExp; set => _playerExp.Value = value; }

    public string AppVersion { get => _appVersion; set => _appVersion.Value = value; }
    public bool WasFacebookPictureGranted { get => _wasFacebookPictureGranted; set => _wasFacebookPictureGranted.Value = value; }
    public int ExperimentVariation { get => _experimentVariation; set => _experimentVariation.Value = value; }
    public ICountryTiersData UserCountryTier { get; set; } = new CountryTiersData();
    public bool HasUsedSocialInvitation { get => _hasUsedSocialInvitation; set => _hasUsedSocialInvitation.Value = value; }

    public bool HasFirstValidDateTimeDownloaded
    {
        get => _hasFirstValidDateTimeDownloaded;
        set => _hasFirstValidDateTimeDownloaded.Value = value;
    }

    public DateTime FirstValidDateTimeDownloaded { get => _firstValidDateTimeDownloaded; set => _firstValidDateTimeDownloaded.Value = value; }

    /// <summary>When the document that this record was read from was written.</summary>
    public DateTime SaveDate { get => _saveDate; set => _saveDate.Value = value; }

    /// <summary>Tells whether two documents are the same save.</summary>
    public string CloudSaveID { get => _cloudSaveID; set => _cloudSaveID.Value = value; }

    /// <summary>The format in which the record was read; it is written in the current one.</summary>
    public int CloudFormatVersion { get => _cloudFormatVersion; set => _cloudFormatVersion.Value = value; }

    public IPlayerDataList<IArtProgressPersistentInfo> ArtProgressPersistentInfos => _lists!.Arts;
    public IPlayerDataList<ICollectionProgressPersistentInfo> CollectionProgressPersistentInfo => _lists!.Collections;
    public IPlayerDataList<IPremiumCurrencyTransaction> PremiumCurrencyTransactions => _lists!.Transactions;

    public static int FormatOf(JsonNode document) => document.Has(CLOUD_FORMAT_VERSION) ? document[CLOUD_FORMAT_VERSION].AsInt : 1;

    public static string SaveIdOf(string data) => JsonNode.TryParse(data, out var document) ? document[CLOUD_SAVE_ID].Value : "";

    /// <summary>The same for documents that differ at most in their save and its circumstances, and in the collections that were given.</summary>
    public static string FingerprintOf(string data)
    {
        var document = new RecordDocument(data).Json;
        var notGiven = JsonArray.Of(ElementsOf(document, CATEGORY_PROGRESSES_KEY).Where(collection => !collection.Has(CollectionRecord.WAS_GIVEN_KEY)));
        foreach (var key in (string[])[SAVE_DATE_KEY, APP_VERSION_KEY, CLOUD_SAVE_ID, CATEGORY_PROGRESSES_KEY]) document.Remove(key);
        return $"{document}{notGiven}".GetMD5();
    }

    public static List<ArtProgressPersistentInfo> ReadArts(JsonNode document) =>
        [.. ElementsOf(document, ART_PROGRESSES_KEY).Select(art => new ArtProgressPersistentInfo(art))];

    public void OnSaved() => NeedsSave = false;

    /// <summary>What was taken for saved has yet to be saved.</summary>
    public void OnSavingFailed() => NeedsSave = true;

    /// <summary>Reads what decides whether two documents have to be compared at all.</summary>
    protected void CreateSaveIDAndFormatVersion(JsonNode document)
    {
        var (id, version) = (CreateValue(document, CLOUD_SAVE_ID, Guid.NewGuid().ToString()), CreateValue(document, CLOUD_FORMAT_VERSION, 1));
        (_cloudSaveID, _cloudFormatVersion) = (Observe(id), Observe(version));
    }

    /// <summary>Becomes the record of another document, wholly or, when it cannot be read, not at all.</summary>
    protected void ReplaceBy(RecordDocument document)
    {
        var (id, version) = (_cloudSaveID, _cloudFormatVersion);
        CreateSaveIDAndFormatVersion(document.Json);
        try
        {
            CreateVariables(document);
        }
        catch
        {
            (_cloudSaveID, _cloudFormatVersion) = (id, version);
            throw;
        }
    }

    /// <summary>Reads all the rest.</summary>
    protected void CreateVariables(RecordDocument source)
    {
        var document = source.Json;
        // A document without an id keeps the known one: the cloud refuses the record of nobody.
        var userID = CreateValue(document, USER_ID, _userID?.Value ?? "");
        var playerLevel = CreateValue(document, PLAYER_LEVEL_KEY, 1);
        var playerExp = CreateValue(document, PLAYER_EXP_KEY, 0);
        var appVersion = CreateValue(document, APP_VERSION_KEY, "0");
        var wasFacebookPictureGranted = CreateValue(document, WAS_FACEEBOK_PICTURE_GRANTED_KEY, false);
        var experimentVariation = CreateValue(document, EXPERIMENT_VARIATION_KEY, 0);
        var hasUsedSocialInvitation = CreateValue(document, HAS_USED_SOCIAL_INVITATION, false);
        var hasFirstValidDateTime = CreateValue(document, HAS_FIRST_INSTALL_TIME_KEY, false);
        var firstValidDateTime = CreateDateValue(document, FIRST_INSTALL_TIME_KEY);
        var saveDate = CreateDateValue(document, SAVE_DATE_KEY);
        var lists = new Lists();
        try
        {
            lists.Fill(source);
        }
        catch
        {
            lists.Dispose();
            throw;
        }

        // Only now, when nothing can fail any more: a record is never a mixture of two documents.
        _lists?.Dispose();
        _lists = lists;
        Observe(lists.Arts);
        Observe(lists.Collections);
        Observe(lists.Transactions);
        _userID = Observe(userID);
        _playerLevel = Observe(playerLevel);
        _playerExp = Observe(playerExp);
        _appVersion = Observe(appVersion);
        _wasFacebookPictureGranted = Observe(wasFacebookPictureGranted);
        _experimentVariation = Observe(experimentVariation);
        _hasUsedSocialInvitation = Observe(hasUsedSocialInvitation);
        _hasFirstValidDateTimeDownloaded = Observe(hasFirstValidDateTime);
        _firstValidDateTimeDownloaded = Observe(firstValidDateTime);
        // The date of a save is no reason for another one.
        _saveDate = saveDate;

        // A document without a tier keeps the one that is known.
        UserCountryTier.OnChanged.UnregisterHandler(_valueChanged);
        if (document.Has(USER_COUNTRY_TIER)) UserCountryTier = new CountryTiersData(document[USER_COUNTRY_TIER]);
        Observe(UserCountryTier);
    }

    /// <summary>The document of this moment. Its parts are shared with later ones: read it, on any thread, but do not change it.</summary>
    public JsonObject SerializeToJson()
    {
        var document = new JsonObject { [USER_ID] = UserID };
        WriteList(ART_PROGRESSES_KEY, _lists!.Arts);
        WriteList(CATEGORY_PROGRESSES_KEY, _lists!.Collections);
        if (!_playerLevel.HasDefaultValue) document[PLAYER_LEVEL_KEY] = PlayerLevel;
        if (!_playerExp.HasDefaultValue) document[PLAYER_EXP_KEY] = PlayerExp;
        if (!_appVersion.HasDefaultValue) document[APP_VERSION_KEY] = AppVersion;
        if (WasFacebookPictureGranted) document[WAS_FACEEBOK_PICTURE_GRANTED_KEY] = true;
        if (!_experimentVariation.HasDefaultValue) document[EXPERIMENT_VARIATION_KEY] = ExperimentVariation;
        document[USER_COUNTRY_TIER] = UserCountryTier.SerializeToJson();
        WriteList(PREMIUM_CURRENCY_KEY, _lists!.Transactions);
        if (HasUsedSocialInvitation) document[HAS_USED_SOCIAL_INVITATION] = true;
        if (HasFirstValidDateTimeDownloaded) document[HAS_FIRST_INSTALL_TIME_KEY] = true;
        document[FIRST_INSTALL_TIME_KEY] = FirstValidDateTimeDownloaded.IndependentFormat();
        document[CLOUD_SAVE_ID] = CloudSaveID;
        document[CLOUD_FORMAT_VERSION] = _cloudVersionChecker.CurrentCloudVersion;
        document[SAVE_DATE_KEY] = _dateProvider.UtcNow.IndependentFormat();
        return document;

        void WriteList<T>(string key, ListObservableForChange<T> list) where T : class, IObservableForChange, IJsonSerializable, IDisposable
        {
            if (list.Count > 0) document[key] = list.SerializeToJson();
        }
    }

    protected override void OnDispose()
    {
        _lists?.Dispose();
        base.OnDispose();
    }

    private void MarkDirty()
    {
        if (!NeedsSave) OnBecomeDirty.Invoke();
        NeedsSave = true;
        LastDirtyTime = _dateProvider.UtcNow;
    }

    private T Observe<T>(T part) where T : IObservableForChange
    {
        part.OnChanged.RegisterHandler(_valueChanged);
        return part;
    }

    private ObservableValue<T> CreateValue<T>(JsonNode document, string key, T defaultValue) =>
        new(document.Has(key) ? _parser.GetValueFromString<T>(document[key].Value) : defaultValue, defaultValue);

    protected ListOfPrimitivesObservableForChange<T> CreateListOfPrimitives<T>(JsonNode document, string key)
    {
        var list = new ListOfPrimitivesObservableForChange<T>();
        foreach (var element in ElementsOf(document, key)) list.Add(_parser.GetValueFromString<T>(element.Value));
        return list;
    }

    private static ObservableValue<DateTime> CreateDateValue(JsonNode document, string key) => new(
        document.Has(key) ? DateTimeMethods.ReadIndependentDate(document[key].Value) : DateTimeMethods.OldDate, DateTimeMethods.OldDate);

    private static IEnumerable<JsonNode> ElementsOf(JsonNode json, string key) => json.Has(key) ? json[key].AsArray : [];

    private sealed class Lists : IDisposable
    {
        public ListObservableForChange<IArtProgressPersistentInfo> Arts { get; } = new();
        public ListObservableForChange<ICollectionProgressPersistentInfo> Collections { get; } = new();
        public ListObservableForChange<IPremiumCurrencyTransaction> Transactions { get; } = new();

        public void Fill(RecordDocument source)
        {
            var document = source.Json;
            foreach (var art in source.Arts) Arts.Add(art);
            foreach (var collection in ElementsOf(document, CATEGORY_PROGRESSES_KEY)) Collections.Add(new CollectionProgressPersistentInfo(collection));
            foreach (var json in ElementsOf(document, DAILY_CATEGORIES_PROGRESS_KEY))
            {
                using var daily = new DailyCollectionPersistentInfo(json);
                Collections.Add(new CollectionProgressPersistentInfo(daily));
                foreach (var art in daily.Arts) Arts.Add(new ArtProgressPersistentInfo(art));
            }

            foreach (var transaction in ElementsOf(document, PREMIUM_CURRENCY_KEY)) Transactions.Add(new PremiumCurrencyTransactionData(transaction));
        }

        public void Dispose()
        {
            Arts.Dispose();
            Collections.Dispose();
            Transactions.Dispose();
        }
    }
}
