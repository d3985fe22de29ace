/*
 * Reports memory counters and low-memory warnings as events. Other code calls MemoryAllocation at
 * chosen moments, and the system's warning leads to OnLowMemory, which raises both kinds of event.
 * The analyzer listens to a static event from its construction until its disposal. The service at
 * the end creates it and offers it by its interface.
 */
using Orvane.Engine;

namespace Orvane.Services.Monitors;

/// <summary>The moment at which memory was measured.</summary>
public enum MemoryAllocationPlacement
{
    BeforeArtSceneLoadedFromMainScene = 0,
    BeforeMainSceneLoadedFromArtScene = 1,
    BeforeMainSceneReload = 2,
    LowMemoryDetected = 3,
    BeforeArtSceneLoadFromArtScene = 4,
}

public interface IMemoryAnalyzer
{
    [LogEventOneTime("Errors", "LowMemory", ["deviceModel"])]
    OrvaneEventSource<string> OnLowMemoryDetected { get; set; }

    [LogEvent("DevicePerformance", "MemoryAllocated",
        ["allocatedByGC", "totalReserved", "totalAllocated", "totalReservedButNotAllocated", "allocationPlacementType"])]
    OrvaneEventSource<float, float, float, float, MemoryAllocationPlacement> OnMemoryAllocation { get; set; }

    /// <summary>Reports the memory counters, in whole megabytes.</summary>
    void MemoryAllocation(MemoryAllocationPlacement placement);
}

public class MemoryAnalyzer : OrvaneObject, IMemoryAnalyzer
{
    private const long Megabyte = 1_048_576;

    /// <summary>
    /// Limits the counters to the first warning in the life of this instance; a simulated warning
    /// uses it up as well.
    /// </summary>
    private bool _wasLowMemoryReportMemoryAllocation;

    /// <summary>
    /// The static event holds on to this instance until OnDispose removes the handler.
    /// </summary>
    public MemoryAnalyzer() => SystemEvents.MemoryRanLow += OnLowMemory;

    public OrvaneEventSource<string> OnLowMemoryDetected { get; set; } = new();

    public OrvaneEventSource<float, float, float, float, MemoryAllocationPlacement> OnMemoryAllocation { get; set; } = new();

    /// <summary>
    /// The values match the names in the event's attribute by position alone; as all four are
    /// floats, swapping two would mislabel them without an error. Division by a long drops the
    /// fraction of a byte count: 1,572,864 bytes are reported as 1.
    /// </summary>
    public void MemoryAllocation(MemoryAllocationPlacement placement) => OnMemoryAllocation.Invoke(
        Hardware.ManagedBytes / Megabyte,
        Hardware.ReservedBytes / Megabyte,
        Hardware.AllocatedBytes / Megabyte,
        Hardware.ReservedUnusedBytes / Megabyte,
        placement);

    /// <summary>For developers: as if the system had warned.</summary>
    public void SimulateLowMemory() => OnLowMemory();

    protected override void OnDispose()
    {
        SystemEvents.MemoryRanLow -= OnLowMemory;
        base.OnDispose();
    }

    private void OnLowMemory()
    {
        if (!_wasLowMemoryReportMemoryAllocation)
        {
            // Set before the report, so that a warning raised by one of its handlers does not
            // report the counters again.
            _wasLowMemoryReportMemoryAllocation = true;
            MemoryAllocation(MemoryAllocationPlacement.LowMemoryDetected);
        }

        // Raised at each warning, unlike the counters, and after them.
        OnLowMemoryDetected.Invoke(Device.Model);
    }
}

public class MemoryAnalyzerService : OrvaneService<MemoryAnalyzer>
{
    public override Type[] Interfaces { get; } = [typeof(IMemoryAnalyzer)];

    protected override void OnStart() => Service = new MemoryAnalyzer();
}
