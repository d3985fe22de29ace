using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A greeting that friends send each other. Its name and texts stand in for terms that are missing.</summary>
public sealed class GoodVibeDefinition
{
    [Field] public string vibeId = "";
    [Field] public string vibeName = "";
    [Field] public List<string> vibeSendingTexts = [];
    [Field] public List<string> vibeReceivingTexts = [];
    [Field] public SkeletonData animationData = null!;
}

public sealed class GoodVibesRepository : DataAsset
{
    [Field] public List<GoodVibeDefinition> vibesDB = [];
}

/// <summary>The catalogue of good vibes. An id that it does not list is a <see cref="KeyNotFoundException"/>.</summary>
public interface ISocialGoodVibesProvider : IDisposable
{
    /// <summary>The vibe that answers a coupon by itself, and cannot be sent by hand.</summary>
    string ThankYouVibeId { get; }

    IEnumerable<string> GetAllGoodVibeIds(bool isReceiving);
    string GetGoodVibeName(string vibeId);
    IReadOnlyList<string> GetGoodVibeSendingStrings(string vibeId);
    IReadOnlyList<string> GetGoodVibeReceivingStrings(string vibeId);
    SkeletonData GetGoodVibeAnimationData(string vibeId);
}

/// <inheritdoc cref="ISocialGoodVibesProvider"/>
[AutoRegister]
public sealed class SocialGoodVibesProvider : OrvaneObject, ISocialGoodVibesProvider
{
    private const string RECEIVE_ONLY_VIBE_ID = "thanks";

    private readonly OrderedDictionary<string, GoodVibeDefinition> _goodVibes = [];

    public SocialGoodVibesProvider()
    {
        foreach (var vibe in Assets.Need<GoodVibesRepository>("Social/GoodVibes/GoodVibesDB").vibesDB) _goodVibes[vibe.vibeId] = vibe;
    }

    public string ThankYouVibeId => RECEIVE_ONLY_VIBE_ID;

    public IEnumerable<string> GetAllGoodVibeIds(bool isReceiving) => _goodVibes.Keys.Where(id => isReceiving || id != RECEIVE_ONLY_VIBE_ID);

    public string GetGoodVibeName(string vibeId) => _goodVibes[vibeId].vibeName;

    public IReadOnlyList<string> GetGoodVibeSendingStrings(string vibeId) => _goodVibes[vibeId].vibeSendingTexts;

    public IReadOnlyList<string> GetGoodVibeReceivingStrings(string vibeId) => _goodVibes[vibeId].vibeReceivingTexts;

    public SkeletonData GetGoodVibeAnimationData(string vibeId) => _goodVibes[vibeId].animationData;
}
