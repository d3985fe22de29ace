namespace Orvane.Social;

/// <summary>Which messages of the inbox the player has seen. Coupons do not count: their claims are remembered elsewhere.</summary>
public sealed class SeenSocialMessagesStorage : OrvaneObject
{
    private readonly PrefsValue<string> _seenMessageIds = new("SeenSocialMessagesStorage_seenMessageIds", "");
    private readonly HashSet<string> _seenIds;

    public SeenSocialMessagesStorage() => _seenIds = Load();

    public bool HasUnseen(IEnumerable<SocialMessage> messages) => !_seenIds.IsSupersetOf(IdsThatCount(messages));

    /// <param name="messages">All that is shown: the rest is forgotten.</param>
    public void MarkAsSeen(IEnumerable<SocialMessage> messages)
    {
        var inbox = messages.ToList();
        _seenIds.UnionWith(IdsThatCount(inbox));
        CleanUp(inbox);
        Save();
    }

    private static IEnumerable<string> IdsThatCount(IEnumerable<SocialMessage> messages) =>
        from message in messages where message.Type != SocialMessageType.GALLERY_COUPON_RECEIVED select message.Id;

    private HashSet<string> Load() => _seenMessageIds.Value is { Length: > 0 } stored ? [.. stored.Split(',')] : [];

    private void CleanUp(List<SocialMessage> inbox) => _seenIds.IntersectWith(inbox.Select(static message => message.Id));

    private void Save() => _seenMessageIds.Value = string.Join(',', _seenIds);
}
