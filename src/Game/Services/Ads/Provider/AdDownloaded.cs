namespace Orvane.Services;

/// <summary>The result of a load, good or bad, as the ad units see it.</summary>
public interface ISafeAdDownloaded : IDisposable
{
    string Id { get; }
    OrvaneEventSource OnAdClickedEvent { get; set; }
    AdNotReadyReason? AdNotReadyReason { get; set; }
    string? FullAdNotReadyReasonMessage { get; set; }

    /// <summary>What a thousand impressions are worth.</summary>
    float ECPM { get; set; }

    string? AdGroup { get; set; }

    /// <summary>The network that filled the ad.</summary>
    Optional<string> SubProvider { get; set; }

    bool IsSuccess { get; set; }
    bool IsReady();

    /// <param name="onAdClosed">Hears whether the ad was watched, when it closes or fails to show.</param>
    void Display(Action<bool, AdProviderType> onAdClosed);
}

/// <summary>The result of a load as its provider gives it.</summary>
public interface IAdDownloaded : ISafeAdDownloaded
{
    OrvaneEventSource OnAdShown { get; set; }
}

public abstract class AdDownloaded : OrvaneObject, IAdDownloaded
{
    public string Id { get; } = Guid.NewGuid().ToString();
    public OrvaneEventSource OnAdClickedEvent { get; set; } = new();
    public OrvaneEventSource OnAdShown { get; set; } = new();
    public AdNotReadyReason? AdNotReadyReason { get; set; }
    public string? FullAdNotReadyReasonMessage { get; set; }
    public float ECPM { get; set; }
    public string? AdGroup { get; set; }
    public Optional<string> SubProvider { get; set; } = new();
    public bool IsSuccess { get; set; }

    public abstract bool IsReady();

    public abstract void Display(Action<bool, AdProviderType> onAdClosed);
}

public sealed class AdNotDownloaded : AdDownloaded
{
    public AdNotDownloaded(AdNotReadyReason reason) => AdNotReadyReason = reason;

    public override bool IsReady() => false;

    public override void Display(Action<bool, AdProviderType> onAdClosed) { }
}
