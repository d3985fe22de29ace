/*
 * Decides whether a tap in world space lies on this number and then reports its colour through
 * onClick. The reach comes from the shared NumberButtonsSizeAdjuster at the time of the tap, so it
 * follows the zoom.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Lets a number be tapped for its colour.</summary>
public sealed class NumberButton
{
    private Node node = null!;
    private int colorID;
    private Action<int> onClick = null!;
    private NumberButtonsSizeAdjuster sizeAdjuster = null!;
    private SelectedColorController selectedColorController = null!;

    /// <summary>What becomes of a tap that several numbers may hear.</summary>
    public sealed class ClickParameters
    {
        /// <summary>
        /// When false, a tap only finds out whether a number was hit, and onClick is not called.
        /// </summary>
        public bool shouldInvokeAction { get; init; } = true;
        public bool anyNumberHit { get; set; }
    }

    public void Initialize(Node node, int colorID, Action<int> onClick, NumberButtonsSizeAdjuster sizeAdjuster, SelectedColorController selectedColorController)
    {
        this.node = node;
        this.colorID = colorID;
        this.onClick = onClick;
        this.sizeAdjuster = sizeAdjuster;
        this.selectedColorController = selectedColorController;
    }

    public void OnClickAction(Vector3 worldPosition, ClickParameters? parameters)
    {
        // The number of the colour already chosen ignores the tap and does not count as hit.
        if (selectedColorController.currentColor == colorID) return;

        var way = worldPosition - node.Position;
        // Z is left out of the distance. With radius 35 and scale 0.5 the tap must be nearer than
        // 17.5; exactly on the rim misses.
        if (new Vector2(way.X, way.Y).Length() >= sizeAdjuster.CurrentRadius * sizeAdjuster.NumbersScale) return;

        if (parameters is not null) parameters.anyNumberHit = true;
        if (parameters is null or { shouldInvokeAction: true }) onClick(colorID);
    }
}
