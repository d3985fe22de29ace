namespace Orvane.Services;

/// <summary>The device's time, moved by the developers' offset where the configuration allows one.</summary>
public interface IDateProvider
{
    DateTime Now { get; }
    DateTime UtcNow { get; }
}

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
