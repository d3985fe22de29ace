/*
 * Adds a developer's offset to the device's time. The offset comes from the config or, if that
 * brings zero, from a text file, and can be changed later through ISetOffset. Now and UtcNow add
 * it at each read. Whether it counts is settled once, in the constructor: with IsOffsetEnable
 * false, ActiveOffset is zero whatever is stored.
 */
using System.Globalization;
using Orvane.Engine;

namespace Orvane.Services;

public interface IOffset
{
    /// <summary>The stored offset, also while it is switched off.</summary>
    TimeSpan Offset { get; }

    bool IsOffsetEnable { get; }
}

public interface ISetOffset
{
    /// <summary>Reads the offset file again.</summary>
    void RefreshOffset();

    void ResetOffset();
    void AddToOffset(TimeSpan span);
}

/// <inheritdoc cref="IDateProvider"/>
public class OrvaneDate : OrvaneObject, IDateProvider, IOffset, ISetOffset
{
    private const string OffsetFileName = "OrvaneDate.txt";

    public OrvaneDate(OrvaneDateServiceConfig config)
    {
        IsOffsetEnable = config.OverrideEnable;
        if (IsOffsetEnable)
        {
            Offset = config.OverrideValue;
            // Zero from the config leaves the choice to the file; another value stands until the
            // offset is changed or RefreshOffset finds a readable file.
            if (Offset == TimeSpan.Zero) RefreshOffset();
        }

        OVL.Debug($"Offset enable: {IsOffsetEnable}, offset value: {Offset}");
    }

    /// <summary>Where developers write an offset by hand; none on a system without a documents folder.</summary>
    public static string? OffsetFilePath => PersistentData.Documents is { } folder ? Path.Combine(folder, OffsetFileName) : null;

    public DateTime Now => GameTime.LocalNow + ActiveOffset;

    public DateTime UtcNow => GameTime.UtcNow + ActiveOffset;

    public TimeSpan Offset { get; private set; }

    public bool IsOffsetEnable { get; }

    private TimeSpan ActiveOffset => IsOffsetEnable ? Offset : TimeSpan.Zero;

    public void RefreshOffset()
    {
        try
        {
            // File.Exists is false for a null path, so without a folder nothing is read. The text
            // has the form of a TimeSpan: "1.02:30:00" is one day and two and a half hours, a bare
            // "5" is five days. Text that does not parse leaves the offset as it was.
            if (File.Exists(OffsetFilePath) && TimeSpan.TryParse(File.ReadAllText(OffsetFilePath), CultureInfo.InvariantCulture, out var offset))
                Offset = offset;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            OVL.Warning($"The date offset in '{OffsetFilePath}' cannot be read: {error.Message}");
        }
    }

    /// <summary>
    /// The file stays, so a later RefreshOffset can bring its offset back.
    /// </summary>
    public void ResetOffset() => Offset = TimeSpan.Zero;

    public void AddToOffset(TimeSpan span) => Offset += span;

    public void SetOffset(TimeSpan span) => Offset = span;
}

public class OrvaneDateService : OrvaneService<OrvaneDate>
{
    public override Type[] Interfaces { get; } = [typeof(IDateProvider), typeof(IOffset), typeof(ISetOffset)];

    protected override void OnStart() => Service = new OrvaneDate(GetConfig<OrvaneDateServiceConfig>());
}
