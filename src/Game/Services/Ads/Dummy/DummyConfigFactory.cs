/*
 * Decides how dummy ads behave: how much their ECPM is scaled, whether a load succeeds, and which
 * reason and message a failed load gets. DummyAdsConfigService asks DummyConfigFactory for one
 * config at start, and a persisted flag picks the random or the steerable variant. The config
 * hands out its result provider, which DummyDownloader keeps and questions anew on each load.
 */
namespace Orvane.Services;

/// <summary>Has the numbers of <see cref="AdNotReadyReason"/>.</summary>
public enum DummyAdNotReadyReason
{
    /// <summary>
    /// DummyDownloader casts these to AdNotReadyReason by number, so a number changed on one side
    /// only would silently report another reason.
    /// </summary>
    UnsupportedError = 0,
    NoConnection = 1,
    NoFill = 2,
    WaterfallEmpty = 3,
    TechError = 4,
    Disabled = 5,
    PlacementInactive = 6,
    StillDownloading = 7,
    PluginNotInitialized = 8,
}

public interface IDummyConfig
{
    float GetECPMModifier();
    IDummyAdsResultProvider GetDummyAdsResultProvider();
}

/// <summary>Says how the next load of a dummy ad ends.</summary>
public interface IDummyAdsResultProvider
{
    bool GetSuccess();
    DummyAdNotReadyReason GetAdNotReadyReason();
    string? GetErrorMessage(DummyAdNotReadyReason reason);
}

public sealed class DummyConfigFactory(IPersistence persistence)
{
    private const string TestConfigKey = "Use_Test_Dummy_Ads_Config";

    /// <summary>
    /// The pool for random failures. Each of the four has an entry in
    /// DummyAdsResultProvider.Messages; a reason added here without one would fail with a null
    /// message.
    /// </summary>
    private static readonly DummyAdNotReadyReason[] Reasons =
        [DummyAdNotReadyReason.NoFill, DummyAdNotReadyReason.NoConnection, DummyAdNotReadyReason.UnsupportedError, DummyAdNotReadyReason.TechError];

    /// <summary>
    /// Only text that parses as true, in any letter case, selects the test config. "False" and text
    /// that bool.TryParse rejects, such as "1", both give the ordinary one.
    /// </summary>
    public IDummyConfig Create() => bool.TryParse(persistence.Read(TestConfigKey, "False"), out var isTest) && isTest
        ? new DummyTestAdsConfig(new DummyAdsTestsResultProvider(Reasons))
        : new DummyAdsConfig(new DummyAdsResultProvider(Reasons));
}

public sealed class DummyAdsConfig(IDummyAdsResultProvider results) : IDummyConfig
{
    public float GetECPMModifier() => 1;

    public IDummyAdsResultProvider GetDummyAdsResultProvider() => results;
}

/// <summary>Dummy ads that outbid all others, and load as they are told.</summary>
public sealed class DummyTestAdsConfig(DummyAdsTestsResultProvider results) : IDummyConfig
{
    /// <summary>
    /// The setters write into the same provider object that downloaders hold, so a change counts
    /// from the next result they ask for, without building a new placement.
    /// </summary>
    public bool AdSuccess { set => results.Success = value; }
    public DummyAdNotReadyReason? AdNotReadyReason { set => results.NotReadyReason = value; }
    public string? ErrorMessage { set => results.ErrorMessage = value; }

    public float GetECPMModifier() => 1000;

    public IDummyAdsResultProvider GetDummyAdsResultProvider() => results;
}

/// <summary>Lets a quarter of the loads fail, in all the ways of a real network.</summary>
public sealed class DummyAdsResultProvider(DummyAdNotReadyReason[] reasons) : IDummyAdsResultProvider
{
    private static readonly Dictionary<DummyAdNotReadyReason, string?[]> Messages = new()
    {
        [DummyAdNotReadyReason.UnsupportedError] = ["Dummy unsupported error message 1", "Dummy unsupported error message 2", null],
        [DummyAdNotReadyReason.NoConnection] = ["Dummy no connection", "Dummy cannot resolve host", "Dummy timeout"],
        [DummyAdNotReadyReason.NoFill] = ["Dummy no fill 1", "Dummy no fill 2"],
        [DummyAdNotReadyReason.TechError] = ["Dummy tech error message 1", "Dummy tech error message 2", ""],
    };

    public bool GetSuccess() => BoolMethods.RandomBool(0.75f);

    public DummyAdNotReadyReason GetAdNotReadyReason() => reasons.RandomElement();

    /// <summary>
    /// A reason without an entry, such as Disabled, gives null instead of throwing.
    /// UnsupportedError can draw null from its own list too, so callers must accept null for a
    /// known reason.
    /// </summary>
    public string? GetErrorMessage(DummyAdNotReadyReason reason) => Messages.GetValueOrDefault(reason)?.RandomElement();
}

public sealed class DummyAdsTestsResultProvider(DummyAdNotReadyReason[] reasons) : IDummyAdsResultProvider
{
    public bool Success { get; set; } = true;
    public DummyAdNotReadyReason? NotReadyReason { get; set; }
    public string? ErrorMessage { get; set; }

    public bool GetSuccess() => Success;

    /// <summary>
    /// The first random draw is stored, so later failures repeat it. Setting NotReadyReason to null
    /// brings a new draw.
    /// </summary>
    public DummyAdNotReadyReason GetAdNotReadyReason() => NotReadyReason ??= reasons.RandomElement();

    /// <summary>
    /// The same text is returned whatever the reason, so it has to be set together with
    /// NotReadyReason if the two are to match.
    /// </summary>
    public string? GetErrorMessage(DummyAdNotReadyReason reason) => ErrorMessage;
}

[AutoRegister]
public sealed class DummyAdsConfigService : OrvaneService<IDummyConfig>
{
    public override Type[] Interfaces { get; } = [typeof(IDummyConfig)];

    /// <summary>
    /// The flag is read here once; changing it later does not swap the config already in Service.
    /// </summary>
    protected override void OnStart() => Service = new DummyConfigFactory(GetDependency<IPersistence>()).Create();
}
