using System.Globalization;
using System.Text;
using Orvane.Engine.Json;

namespace Orvane.Library;

/// <summary>The encrypted text in which log records travel to the console host.</summary>
public class LogSerializer(string passphrase)
{
    private readonly byte[] _encryptionKey = Encoding.UTF8.GetBytes(passphrase);

    public string ToJson(List<LogDTO> logs)
    {
        var batch = new JsonArray();
        foreach (var log in logs) batch.Add(ToJson(log));
        return AesCbcEncryption.Encrypt_IV_CT_B64(batch.ToString(), _encryptionKey);
    }

    public List<LogDTO> FromJson(string batch) =>
        [.. JsonNode.Parse(AesCbcEncryption.Decrypt_IV_CT_B64(batch, _encryptionKey)).AsArray.Select(FromJson)];

    private static JsonObject ToJson(LogDTO log)
    {
        var parameters = new JsonObject();
        foreach (var (key, value) in log.Parameters ?? new Dictionary<string, object?>())
            parameters[key] = Convert.ToString(value, CultureInfo.InvariantCulture);

        return new JsonObject
        {
            ["Module"] = log.Module,
            ["Message"] = log.RawMessage,
            ["Parameters"] = parameters,
            ["LogSeverity"] = log.LogSeverity.ToString(),
            ["MemberName"] = log.MemberName,
            ["SourceFilePath"] = log.SourceFilePath,
            ["SourceLineNumber"] = log.SourceLineNumber,
            ["HasStyleEnabled"] = log.HasStyleEnabled,
            ["UTCDateSnapshot"] = log.UTCDateSnapshot.ToString(CultureInfo.InvariantCulture),
        };
    }

    private static LogDTO FromJson(JsonNode log) => new(
        log["Module"].Value,
        log["Message"].Value,
        log["Parameters"].AsObject.ToDictionary(parameter => parameter.Key, parameter => (object?)parameter.Value.Value),
        Enum.Parse<LogSeverity>(log["LogSeverity"].Value),
        log["MemberName"].Value,
        log["SourceFilePath"].Value,
        log["SourceLineNumber"].AsInt,
        log["HasStyleEnabled"].AsBool,
        DateTime.Parse(log["UTCDateSnapshot"].Value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal),
        isRemote: true);
}
