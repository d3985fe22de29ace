using System.Globalization;
using System.Text;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Writes the log to the engine's console, several lines an entry.</summary>
/// <param name="style">Whether entries may be coloured.</param>
public sealed class ConsoleLogSink(bool style)
{
    private const string PREFIX_FORMAT = "[{0}] ";
    private const string STYLE_PREFIX_FORMAT = "<b>[{0}]</b> ";

    private static readonly Dictionary<LogSeverity, string> HtmlColors = new()
    {
        [LogSeverity.Trace] = "#A9A9A9",
        [LogSeverity.Debug] = "#FFFFFF",
        [LogSeverity.Info] = "#00BFFF",
        [LogSeverity.Warning] = "#FFFF00",
        [LogSeverity.Error] = "#FF0000",
        [LogSeverity.Fatal] = "#FF1493",
    };

    public void OnLogs(List<LogDTO> logs) => logs.ForEach(OnLog);

    public void OnLog(LogDTO log)
    {
        var text = Describe(log);
        if (log.LogSeverity <= LogSeverity.Info) Log.Plain(text);
        else if (log.LogSeverity == LogSeverity.Warning) Log.Warning(text);
        else Log.Error(text);
    }

    private string Describe(LogDTO log)
    {
        var isStyled = style && log.HasStyleEnabled;
        var text = new StringBuilder();
        if (isStyled) text.Append($"<color={HtmlColors[log.LogSeverity]}>");
        text.Append(Prefix("OVL")).Append(Prefix(log.LogSeverity.ToString().ToUpperInvariant())).Append(log.Message);
        if (isStyled) text.Append("</color>");

        text.AppendLine();
        if (log.HasParameters)
        {
            text.AppendLine(Prefix("PARAMETERS"));
            foreach (var (key, value) in log.Parameters!) text.AppendLine($"\t{key} = {value}");
        }

        text.AppendLine().Append(Prefix("SOURCE")).Append(log.SourceFilePath);
        text.AppendLine().Append(Prefix("MEMBER")).Append(log.MemberName);
        text.AppendLine().Append(Prefix("LINE")).Append(log.SourceLineNumber.ToString(CultureInfo.InvariantCulture));
        text.AppendLine().Append(Prefix("TIME")).Append(log.UTCDateSnapshot.ToLocalTime().ToString(CultureInfo.InvariantCulture));
        return text.ToString();

        string Prefix(string name) => string.Format(isStyled ? STYLE_PREFIX_FORMAT : PREFIX_FORMAT, name);
    }
}
