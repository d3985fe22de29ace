namespace Orvane.Content;

public interface IRawDataSaveReporter
{
    /// <summary>A stored record does not read back as it was.</summary>
    void ReportSavingFail();
}

/// <inheritdoc cref="IRawDataSaveReporter"/>
[AutoRegister]
public class RawDataSaveReporter : OrvaneObject, IRawDataSaveReporter
{
    private const string Message = "Saved data is different than source data!";
    private const int ReportsLimit = 10;

    private int reportedCount;

    [LogEvent("Errors", "Assertion", ["message"])]
    public OrvaneEventSource<string> OnAssertionLimitReached { get; set; } = new();

    public void ReportSavingFail()
    {
        var error = new Exception("Assertion failed! Message: " + Message);
        OVL.Error(error);
        if (reportedCount < ReportsLimit)
        {
            GetDependency<ICrashReporterLogger>().LogException(error);
            OnAssertionLimitReached.Invoke(Message);
        }

        reportedCount++;
    }
}
