using System.Globalization;
using Orvane.Engine;
using Orvane.Framework.Time.OrvaneDate.Configuration;
using Orvane.Framework.Time.OrvaneDate.UseCases;
using Orvane.Framework.Time.OrvaneDate.UseCases.Debug;

namespace Orvane.Framework.Time.OrvaneDate.Service;

/// <summary>The only one who reads the device's clock. Developers can send the whole application into another time.</summary>
public class OrvaneDate : OrvaneObject, IDateProvider, IOffset, ISetOffset
{
    public OrvaneDate(OrvaneDateServiceConfig config)
    {
        IsOffsetEnable = config.OverrideEnable;
        if (IsOffsetEnable)
        {
            Offset = config.OverrideValue;
            if (Offset == TimeSpan.Zero) RefreshOffset();
        }

        OVL.Debug($"Offset enable: {IsOffsetEnable}, offset value: {Offset}");
    }

    public DateTime Now => Shift(GameTime.LocalNow);
    public DateTime UtcNow => Shift(GameTime.UtcNow);
    public TimeSpan Offset { get; private set; }
    public bool IsOffsetEnable { get; }

    private static string? FilePath => PersistentData.Documents is { } documents ? Path.Combine(documents, "OrvaneDate.txt") : null;

    public void RefreshOffset()
    {
        if (File.Exists(FilePath) && TimeSpan.TryParse(File.ReadAllText(FilePath), CultureInfo.InvariantCulture, out var offset)) Offset = offset;
    }

    public void ResetOffset() => SetOffset(TimeSpan.Zero);

    public void AddToOffset(TimeSpan offset) => SetOffset(Offset + offset);

    public void SetOffset(TimeSpan offset) => Offset = offset;

    private DateTime Shift(DateTime time) => IsOffsetEnable ? time + Offset : time;
}

public class OrvaneDateService : OrvaneService<OrvaneDate>
{
    public override Type[] Interfaces { get; } = [typeof(IDateProvider), typeof(IOffset), typeof(ISetOffset)];

    protected override void OnStart() => Service = new OrvaneDate(GetConfig<OrvaneDateServiceConfig>());
}
