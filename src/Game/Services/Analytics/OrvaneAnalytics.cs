using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Services;

public interface IAnalyticsProvider
{
    /// <summary>None while the social network's analytics are off.</summary>
    IFacebookTransactionsSender? GetFacebookTransactionsSender();
}

/// <inheritdoc cref="IOrvaneAnalytics"/>
public sealed class OrvaneAnalytics : StaticInstance<IOrvaneAnalytics>, IOrvaneAnalytics, IAnalyticsLoggerInternal, IAnalyticsProvider
{
    private const string ExperimentProperty = "ORVA_EXP_VAR";
    private const int DigestLength = 12;

    // One could sign in with these, or write to the player. No sink, log or file of events needs more than to tell them apart.
    private static readonly string[] Credentials = ["appSetId", "googleId", "token"];

    private readonly OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter> analyticsAdapters;
    private readonly EventParametersGenerator eventParametersGenerator = new();
    private readonly IUserIdProvider userIdProvider;
    private readonly IFacebookTransactionsSender? facebookTransactionsSender;

    /// <param name="analyticsAdapters">The sinks in the order in which they hear of everything; they are disposed with the front.</param>
    public OrvaneAnalytics(
        OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter> analyticsAdapters,
        IUserIdProvider userIdProvider,
        IFacebookTransactionsSender? facebookTransactionsSender)
    {
        if (IsAlive) Log.Error("IOrvaneAnalytics already exist");
        Initialize(this);
        (this.analyticsAdapters, this.userIdProvider, this.facebookTransactionsSender) = (analyticsAdapters, userIdProvider, facebookTransactionsSender);

        SetOptOut(false);
        SetUserProperties();
        GetDependency<ICloudStatus>().OnCloudDataChanged += CreateHandler(SetUserID);
        Milestones.AppStarted.LogEvent();
    }

    public void LogEvent(EventInfo eventInfo) =>
        CachedAnalytics.Run(() => LogEvent(eventInfo.Category!, eventInfo.Action, eventInfo.Label, eventInfo.Parameters), eventInfo.UtcTime);

    public void LogEvent(
        string categoryName,
        string? actionName = null,
        string? labelName = null,
        IReadOnlyDictionary<string, object?>? customParameters = null,
        IReadOnlyList<AnalyticAdaptersType>? types = null)
    {
        var time = CachedAnalytics.UtcTimeOfEventToBeLogged;
        LogOnMainThread(() => LogAnalyticsEvent(eventParametersGenerator.GetParameters(categoryName, actionName, labelName, time, customParameters), types));
    }

    public void LogTransaction(
        string categoryName,
        string? actionName,
        string? labelName,
        float income,
        IReadOnlyDictionary<string, object?>? customParameters,
        LogTransactionType transactionType,
        IReadOnlyList<AnalyticAdaptersType>? types = null)
    {
        var time = CachedAnalytics.UtcTimeOfEventToBeLogged;
        LogOnMainThread(() => LogAnalyticsTransaction(
            income, eventParametersGenerator.GetParameters(categoryName, actionName, labelName, time, customParameters, income, transactionType),
            transactionType, types));
    }

    public void FlushAllEvents() => Tell(sink => sink.FlushEvents());

    public void SetOptOut(bool optOut) => Tell(sink => sink.SetOptOut(optOut));

    public void BeforeQuit() => Tell(sink => sink.BeforeQuit());

    public void SetUserID() => Tell(sink => sink.SetUserID(GetUserID()));

    public string GetUserID() => Device.IsEditor ? "EDITOR_TEST_USER" : userIdProvider.GetUserId();

    public IFacebookTransactionsSender? GetFacebookTransactionsSender()
    {
        if (facebookTransactionsSender is null) OVL.Fatal("FacebookTransactionsSender is null");
        return facebookTransactionsSender;
    }

    protected override void OnDispose()
    {
        CachedAnalytics.Instance?.TurnOffDirectMode();
        foreach (var sink in analyticsAdapters.Values) sink.Dispose();
        base.OnDispose();
    }

    private static void LogOnMainThread(Action job)
    {
        if (MainThread.IsHere) job();
        else MainThread.Run(job);
    }

    private static Dictionary<string, object> GetSafeParametersForJSON(Dictionary<string, object?> parameters) =>
        parameters.ToDictionary(pair => pair.Key, pair => pair.Value switch
        {
            null => "--null--",
            "" => "--empty--",
            string secret when Credentials.Contains(pair.Key) => HashMethods.SHA256(secret)[..DigestLength],
            string text => text.Replace("\0", ""),
            var value => value,
        });

    private void LogAnalyticsEvent(Dictionary<string, object?> envelope, IReadOnlyList<AnalyticAdaptersType>? types)
    {
        SetUserProperties();
        var parameters = GetSafeParametersForJSON(envelope);
        Tell(sink => sink.LogEvent(parameters), types);
        OVL.Debug($"OA.LogEvent: {EventText.Describe(parameters)}");
    }

    private void LogAnalyticsTransaction(
        float income, Dictionary<string, object?> envelope, LogTransactionType transactionType, IReadOnlyList<AnalyticAdaptersType>? types)
    {
        SetUserProperties();
        var parameters = GetSafeParametersForJSON(envelope);
        Tell(sink => sink.LogTransaction(income, parameters, transactionType), types);
        OVL.Debug($"OA.LogTransaction: {EventText.Describe(parameters)}");
    }

    private void SetUserProperties()
    {
        var experiment = GetConfig<NormalExperimentConfig>().ExperimentName;
        Tell(sink => sink.SetUserProperty(ExperimentProperty, experiment));
    }

    // Events are raised in the middle of buying and saving: a broken sink must stop neither that nor the other sinks.
    private void Tell(Action<IAnalyticsAdapter> call, IReadOnlyList<AnalyticAdaptersType>? types = null)
    {
        foreach (var sink in AdaptersProvider.GetAdaptersBaseOnTypes(analyticsAdapters, types ?? AdapterTypesProvider.All))
        {
            try
            {
                call(sink);
            }
            catch (Exception failure)
            {
                OVL.Error(failure);
            }
        }
    }
}
