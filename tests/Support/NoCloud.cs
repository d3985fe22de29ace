using Orvane.Services;

namespace Orvane.Tests;

/// <summary>For worlds without a backend: nothing ever comes from the cloud.</summary>
public sealed class NoCloud : ICloudStatus
{
    public bool IsAuthenticated => false;
    public bool IsLoading => false;
    public bool WasCloudLoaded => false;
    public bool WasCloudSaved => false;
    public DateTime LastLoadTime => default;
    public DateTime LastSaveTime => default;
    public OrvaneEventSource OnAuthenticated { get; set; } = new();
    public OrvaneEventSource OnCloudLoaded { get; set; } = new();
    public OrvaneEventSource OnCloudDataChanged { get; set; } = new();
    public OrvaneEventSource<SaveSkippReason> OnCloudSaveSkipped { get; set; } = new();
    public OrvaneEventSource<LoadSkippReason> OnCloudLoadSkipped { get; set; } = new();
    public OrvaneEventSource<DateTime> OnCloudSavedStatusChanged { get; set; } = new();

    public static void Install() => Orl.AddInterface<ICloudStatus>(new NoCloud());
}
