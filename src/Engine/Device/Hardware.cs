namespace Orvane.Engine;

/// <summary>Facts about the machine, in the shape in which a phone tells them.</summary>
public static class Hardware
{
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public static int GraphicsMemoryMegabytes { get; internal set; } = 1024;
    public static string Processor => System.Runtime.InteropServices.RuntimeInformation.ProcessArchitecture.ToString();
    public static int ProcessorCount => Environment.ProcessorCount;
    public static int ProcessorMegahertz => 2400;
    public static string GraphicsDevice { get; internal set; } = "none";

    /// <summary>The level of the shader language as a whole number, such as 33 for 3.3.</summary>
    public static int ShaderLevel => 33;

    public static int LargestTexture { get; internal set; } = 8192;
    public static bool HasGyroscope => Tilt.IsAvailable;

    /// <summary>Degrees Celsius. Tests and the console may set it: it chooses the quality of the board games.</summary>
    public static float Temperature { get; set; } = 30;

    public static long ManagedBytes => GC.GetTotalMemory(forceFullCollection: false);
    public static long ReservedBytes => GC.GetGCMemoryInfo().TotalCommittedBytes;
    public static long AllocatedBytes => Environment.WorkingSet;
    public static long ReservedUnusedBytes => Math.Max(0, ReservedBytes - ManagedBytes);
}
