using System.Text.RegularExpressions;
using Orvane.BusinessLogic.UserGeneratedGifts;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The single arts of a gift. Daily ones are known by their ids.</summary>
public sealed partial class DailyIdsSection : IdsSection
{
    [Field] private Text infoText = null!;

    private readonly OrderedDictionary<string, Node> dailyIds = [];
    private readonly OrderedDictionary<string, Node> artsIds = [];

    public List<DailyID> GetDailyIds() => [.. dailyIds.Keys.Select(id => new DailyID(id))];

    public List<ArtID> GetArtsIds() => [.. artsIds.Keys.Select(id => new ArtID(id))];

    protected override void Add(string id)
    {
        var isKnown = dailyIds.ContainsKey(id) || artsIds.ContainsKey(id);
        (infoText.Content, infoText.Color) = (isKnown ? "Art id already exists!" : "", ConsoleColors.Red);
        if (!isKnown) (DailyId().IsMatch(id) ? dailyIds : artsIds).Add(id, CreateRow(id, id));
    }

    protected override Node? TakeRow(string id) => dailyIds.Remove(id, out var row) || artsIds.Remove(id, out row) ? row : null;

    [GeneratedRegex(@"dly_pic_[0-3][\d]_[0-1][\d]_20[\d][\d]$")]
    private static partial Regex DailyId();
}
