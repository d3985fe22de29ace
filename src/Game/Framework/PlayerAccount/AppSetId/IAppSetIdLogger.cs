namespace Orvane.Framework;

/// <summary>Reports the id that the family's apps share on this device.</summary>
public interface IAppSetIdLogger : IDisposable
{
    void LogAppSet();
}
