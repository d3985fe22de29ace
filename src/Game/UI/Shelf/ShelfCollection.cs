using Orvane.Content;
using Orvane.Framework;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>One collection: its title, how many of its pictures are done, and a place for each picture.</summary>
public sealed class ShelfCollection : OrvaneSceneObject
{
    // Less of the bar would not be as long as it is high.
    private const float SmallestProgress = 0.03f;

    [Field] private LocalisedLabel title = null!;
    [Field] private LocalisedLabel description = null!;
    [Field] private Text count = null!;
    [Field] private Rectangle bar = null!;
    [Field] private Node tick = null!;
    [Field] private Node places = null!;
    [Field] private Template place = null!;

    private readonly List<ShelfPlace> shown = [];

    public void Show(IPlayableContentCollection collection, ShelfPicturePool pictures, Action<IPlayableContentItem> open)
    {
        title.Term = LocalizationTermsHelper.GetCollectionTitleTerm(collection.Id);
        description.Term = LocalizationTermsHelper.GetCollectionDescriptionTerm(collection.Id);
        var items = collection.Items.ToList();
        var finished = items.Count(item => item.IsFinished());
        count.Content = $"{finished}/{items.Count}";
        tick.SetActive(items.Count > 0 && finished == items.Count);
        var progress = items.Count > 0 ? collection.NormalizedProgress() : 0;
        bar.Node.SetActive(progress > 0);
        bar.AnchorMax = new(Math.Max(SmallestProgress, progress), 1);
        foreach (var item in items)
        {
            var next = place.Instantiate<ShelfPlace>(places);
            next.Initialize(item, pictures, open);
            shown.Add(next);
        }
    }

    public Rectangle? FindPlace(IPlayableContentItem item) => shown.Find(place => place.Item == item)?.Rectangle;

    public void Remove()
    {
        foreach (var place in shown) place.Clear();
        Destroy(Node);
    }
}
