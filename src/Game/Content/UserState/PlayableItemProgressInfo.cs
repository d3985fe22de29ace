namespace Orvane.Content;

/// <summary>When arts were last opened on this device, in UTC.</summary>
public interface IPlayableItemProgressInfo
{
    /// <summary>The smallest date for an art that was never opened.</summary>
    DateTime LastOpenTime(IPlayableContentItem item);

    void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime);
}

/// <inheritdoc cref="IPlayableItemProgressInfo"/>
public class PlayableItemProgressInfo : OrvaneObject, IPlayableItemProgressInfo
{
    private const string LastOpenTimeKey = "LastOpenTime";

    [Inject] private readonly IPlayableContentInfoStorage _storage = null!;

    public DateTime LastOpenTime(IPlayableContentItem item) => _storage.GetDateTime(KeyOf(item), LastOpenTimeKey, DateTime.MinValue);

    public void UpdateLastOpenTime(IPlayableContentItem item, DateTime utcTime) => _storage.SaveDateTime(KeyOf(item), LastOpenTimeKey, utcTime);

    private static string KeyOf(IPlayableContentItem item) => "item/" + item.Id;
}

[AutoRegister]
public class PlayableItemProgressInfoService : OrvaneService<PlayableItemProgressInfo>
{
    public override Type[] Interfaces { get; } = [typeof(IPlayableItemProgressInfo)];

    protected override void OnStart() => Service = new PlayableItemProgressInfo();
}
