/*
 * Records download attempts, successes and failures by file and turns them into one log event.
 * DownloadResultReporter saves each record as it comes. Its constructor sends what is stored from
 * before and clears it, so that new records start from nothing. ValueCounter does the counting,
 * PersistantValueCounter puts the same counting on stored preferences, and DownloadResultLogMaker
 * builds the JSON.
 */
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Content;

/// <summary>Counts how often each text came.</summary>
public class ValueCounter
{
    public ValueCounter() => Value = [];

    public ValueCounter(IDictionary<string, int> initialValue) => Value = new Dictionary<string, int>(initialValue);

    /// <summary>
    /// The other methods reach the counts through this property, so overriding it is enough to make
    /// them all work on another dictionary.
    /// </summary>
    public virtual Dictionary<string, int> Value { get; }

    /// <summary>The text's new count.</summary>
    public virtual int Add(string value) => Value[value] = Value.GetValueOrDefault(value) + 1;

    /// <summary>
    /// A copy, which the caller may change without touching the counts.
    /// </summary>
    public Dictionary<string, int> Get() => new(Value);

    /// <summary>
    /// Texts that came exactly once. With a = 1 and b = 3 this gives a, and GetNotUnique gives b
    /// with its 3.
    /// </summary>
    public Dictionary<string, int> GetUnique() => Value.Where(pair => pair.Value == 1).ToDictionary();

    public Dictionary<string, int> GetNotUnique() => Value.Where(pair => pair.Value > 1).ToDictionary();
}

/// <summary>The same, over several runs.</summary>
public class PersistantValueCounter(string key, bool preload) : ValueCounter
{
    private readonly PrefsDictionary<string, int> _persistantValue = new(key, preload);

    /// <summary>Begins anew with these counts.</summary>
    public PersistantValueCounter(string key, bool preload, IDictionary<string, int> initialValue) : this(key, preload)
    {
        // Replaces whatever was stored under the key, and copies the counts so that the caller's
        // dictionary stays separate.
        _persistantValue.Value = new Dictionary<string, int>(initialValue);
        _persistantValue.Save();
    }

    public override Dictionary<string, int> Value => _persistantValue.Value;

    public override int Add(string value)
    {
        var count = base.Add(value);
        // Saved with each count, as a killed run gets no later chance.
        _persistantValue.Save();
        return count;
    }

    public void Clear()
    {
        _persistantValue.Value.Clear();
        _persistantValue.Save();
    }
}

/// <summary>Keeps what became of the downloads of a run and reports it at the next start, so that a run that was killed counts, too.</summary>
public class DownloadResultReporter
{
    private const string REQUEST_PERSISTANT_KEY = "ORVANE_RESOURCE_DOWNLOAD_RESULT_REQUEST_PERSISTANT_KEY";
    private const string FAILED_PERSISTANT_KEY = "ORVANE_RESOURCE_DOWNLOAD_RESULT_FAILED_PERSISTANT_KEY";
    private const string SUCCESS_PERSISTANT_KEY = "ORVANE_RESOURCE_DOWNLOAD_RESULT_SUCCESS_PERSISTANT_KEY";
    private const int Kilobyte = 1024;

    /// <summary>
    /// Counts attempts by file: ResourcesDownloader adds one before each attempt, so a count above
    /// 1 means a retry or a repeated request.
    /// </summary>
    private readonly PersistantValueCounter _request = new(REQUEST_PERSISTANT_KEY, preload: true);
    private readonly PrefsDictionary<string, string> _failed = new(FAILED_PERSISTANT_KEY, preload: true);
    private readonly PrefsDictionary<string, long> _success = new(SUCCESS_PERSISTANT_KEY, preload: true);
    private readonly DownloadResultLogMaker _logMaker = new();

    public DownloadResultReporter() => Send();

    public void AddRequest(string id) => _request.Add(id);

    public void AddSuccess(string id, long sizeByte)
    {
        // Whole kilobytes, rounded down: 2560 bytes give 2, and 1000 bytes give 0. A later success
        // of the same id replaces the earlier size.
        _success.Value[id] = sizeByte / Kilobyte;
        _success.Save();
    }

    public void AddFailed(string id, string reason)
    {
        // The last reason for an id replaces those before it.
        _failed.Value[id] = reason;
        _failed.Save();
    }

    public bool IsAnythingToSend() => _request.Value.Count + _failed.Value.Count + _success.Value.Count > 0;

    public void Send()
    {
        if (!IsAnythingToSend()) return;

        // The first number counts different files, not attempts: one file tried three times and
        // another tried once make 2.
        ResourcesProviding.ResourcesDownloadResult.LogEvent(_logMaker.Make(_request.Value.Count, _request.GetNotUnique(), _success.Value, _failed.Value));
        // Comes after Make, which reads the live dictionaries.
        ClearData();
    }

    public void ClearData()
    {
        _request.Clear();
        _failed.Value.Clear();
        _failed.Save();
        _success.Value.Clear();
        _success.Save();
    }
}

/// <summary>
/// Builds the report from the collected counts without changing them.
/// </summary>
public class DownloadResultLogMaker
{
    private const string REQUESTS_KEY = "requests";
    private const string SUCCESS_KEY = "success";
    private const string SIZE_TOTAL_KEY = "total_size";
    private const string FAILED_KEY = "failed";
    private const string TOTAL_FAILED_KEY = "total";
    private const string WELL_DESCRIBED_FAILS_KEY = "well_described_fails";
    private const string SUCCESS_WITH_RETRY_KEY = "success_with_retry";
    private const int MAX_ERRORS_DESCRIPTION_COUNT = 10;

    /// <summary>
    /// The total size is in kilobytes, as the reporter stores it. A success with retry is a file
    /// that succeeded and was requested more than once.
    /// </summary>
    public JsonObject Make(int requestsCount, Dictionary<string, int> notUniqueRequests, Dictionary<string, long> success, Dictionary<string, string> failed) => new()
    {
        [REQUESTS_KEY] = requestsCount,
        [SUCCESS_KEY] = success.Count,
        [SIZE_TOTAL_KEY] = success.Values.Sum(),
        [SUCCESS_WITH_RETRY_KEY] = notUniqueRequests.Keys.Count(success.ContainsKey),
        [FAILED_KEY] = CalculateFailedToSend(success, failed),
    };

    private static JsonObject CalculateFailedToSend(Dictionary<string, long> success, Dictionary<string, string> failed)
    {
        // A failure counts as lost only if the file has no recorded success: one that failed twice
        // and then arrived is left out.
        var lost = failed.Where(pair => !success.ContainsKey(pair.Key)).ToList();
        var json = new JsonObject { [TOTAL_FAILED_KEY] = lost.Count };
        if (lost.Count > 0) json[WELL_DESCRIBED_FAILS_KEY] = new JsonArray();
        foreach (var (id, reason) in lost.Take(MAX_ERRORS_DESCRIPTION_COUNT))
            json[WELL_DESCRIBED_FAILS_KEY].Add(new JsonObject { ["id"] = id, ["reason"] = reason });
        // Groups all lost files, not just the described ones: 12 files lost for one reason give a
        // total of 12, 10 descriptions and a count of 12 under that reason.
        foreach (var reason in lost.GroupBy(pair => pair.Value)) json[reason.Key] = reason.Count();
        return json;
    }
}
