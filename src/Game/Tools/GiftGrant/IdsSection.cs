using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>A list of ids for a gift, of two kinds. Rows are added by typing, and ticked to be removed.</summary>
public abstract class IdsSection : OrvaneSceneObject
{
    [Field] private Node content = null!;
    [Field] private Template toggleTemplate = null!;
    [Field] private TextEntry inputFieldCollectionId = null!;
    [Field] private Button addButton = null!;
    [Field] private Button removeButton = null!;

    private readonly List<string> itemsToRemove = [];

    protected override void OnWake()
    {
        base.OnWake();
        addButton.Clicked.AddListener(() =>
        {
            if (inputFieldCollectionId.Plain() is { Length: > 0 } id) Add(id);
        });
        removeButton.Clicked.AddListener(() =>
        {
            foreach (var id in itemsToRemove) Destroy(TakeRow(id));
            itemsToRemove.Clear();
        });
    }

    protected abstract void Add(string id);

    /// <summary>Forgets the id.</summary>
    protected abstract Node? TakeRow(string id);

    protected Node CreateRow(string id, string label)
    {
        var row = toggleTemplate.Instantiate<Toggle>(content);
        row.GetInChildren<Text>()!.Content = label;
        row.Changed.AddListener(isOn =>
        {
            if (isOn) itemsToRemove.Add(id);
            else itemsToRemove.Remove(id);
        });
        return row.Node;
    }
}
