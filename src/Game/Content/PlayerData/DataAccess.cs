namespace Orvane.Content;

/// <inheritdoc cref="IDataAccess"/>
[AutoRegister]
public class DataAccess : OrvaneObject, IDataAccess
{
    [Inject] private readonly IPlayerDataManager _playerDataManager = null!;
    [Inject] private readonly IPrivateContentAccess _privateContentAccess = null!;

    public DataAccess() => Record.OnChanged += CreateHandler(OnChanged);

    public OrvaneEventSource OnChanged { get; set; } = new();

    public int PlayerLevel => Record.PlayerLevel;
    public int PlayerExp => Record.PlayerExp;
    public bool WasFacebookPictureGranted => Record.WasFacebookPictureGranted;
    public string UserID => Record.UserID;
    public bool HasUsedSocialInvitation => Record.HasUsedSocialInvitation;
    public int ExperimentVariation => Record.ExperimentVariation;
    public CountryTierData UserCountryTier => new(Record.UserCountryTier.Tier, Record.UserCountryTier.EconomyVersion);
    public bool HasFirstValidDateTimeDownloaded => Record.HasFirstValidDateTimeDownloaded;
    public DateTime FirstValidDateTimeDownloaded => Record.FirstValidDateTimeDownloaded;

    private IPlayerDataFacade Record => _playerDataManager.PlayerData;

    public List<PremiumCurrencyTransaction> GetPremiumCurrencyTransactions() =>
        [.. Record.PremiumCurrencyTransactions.Select(transaction => new PremiumCurrencyTransaction(transaction.Amount))];

    public bool TransactionExist(string guid) => Record.PremiumCurrencyTransactions.All(transaction => transaction.Guid != guid);

    public ICollectionProgress? GetCollectionProgress(string collectionId) =>
        _privateContentAccess.ContentProgressAccess.GetCollectionProgress(collectionId);

    public IPlayableItemProgress? GetArtProgress(string artId, string collectionId) =>
        _privateContentAccess.ContentProgressAccess.GetArtProgress(artId, collectionId);
}
