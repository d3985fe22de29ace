namespace Orvane.Gameplays.Jigsaw;

public interface ILabelsOnGround
{
    void Remove(PieceID id);
}

/// <summary>The number in every free slot.</summary>
public sealed class LabelsOnGround : ILabelsOnGround
{
    private const float Scale = 0.4f;

    private readonly Dictionary<PieceID, Node> labels = [];

    public LabelsOnGround(IEnumerable<PieceID> unfinished, Template template, ILabelOnGroundPositionProvider positions, IPieceLabelsProvider texts)
    {
        var root = new Node(nameof(LabelsOnGround));
        foreach (var id in unfinished)
        {
            var label = labels[id] = template.Instantiate(root);
            (label.Position, label.LocalScale) = (positions.GetPosition(id), new Vector3(Scale));
            var text = label.GetInChildren<WorldText>()!;
            text.Content = text.Node.Name = texts.GetLabel(id);
        }
    }

    public void Remove(PieceID id)
    {
        EngineObject.Destroy(labels[id]);
        labels.Remove(id);
    }
}
