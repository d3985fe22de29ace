/*
 * Answers with the date that the data access holds, read anew at each call and not kept here; the
 * injected field must be filled before the first one.
 */
using Orvane.Content;

namespace Orvane.Services;

public interface IInstallationDateProvider : IDisposable
{
    /// <summary>When the player began, on whatever device.</summary>
    DateTime GetDateToEvaluate();
}

/// <inheritdoc cref="IInstallationDateProvider"/>
[AutoRegisterUseCase]
public class FirstInstallationInstallationDateProvider : OrvaneUseCase, IInstallationDateProvider
{
    [Inject] private readonly IDataAccess _dataAccess = null!;

    public DateTime GetDateToEvaluate() => _dataAccess.FirstValidDateTimeDownloaded;
}
