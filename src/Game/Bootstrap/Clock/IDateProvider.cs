namespace Orvane.Framework.Time.OrvaneDate.UseCases;

/// <summary>What the device's clock says, moved by the offset of developers. Everything takes its time from here.</summary>
public interface IDateProvider
{
    DateTime Now { get; }
    DateTime UtcNow { get; }
}
