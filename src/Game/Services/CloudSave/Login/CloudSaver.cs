namespace Orvane.Services;

/// <summary>What the sign-in popups know of cloud saves.</summary>
public interface ICloudSaver : IDisposable
{
    OrvaneEventSource OnSave { get; set; }

    DateTime GetLastSaveDate();

    bool WasSaved();
}

/// <inheritdoc cref="ICloudSaver"/>
public class CloudSaver : OrvaneObject, ICloudSaver
{
    [Inject] private readonly ICloudManager cloudManager = null!;

    public CloudSaver() => cloudManager.OnCloudSavedStatusChanged += CreateHandler<DateTime>(_ => OnSave.Invoke());

    public OrvaneEventSource OnSave { get; set; } = new();

    public DateTime GetLastSaveDate() => cloudManager.LastSaveTime;

    public bool WasSaved() => cloudManager.WasCloudSaved;
}
