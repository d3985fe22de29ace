namespace Orvane.Gameplays.Jigsaw;

public interface IScrollItemsManipulator
{
    /// <summary>A piece has been pulled out, at that point of the screen.</summary>
    OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get; set; }

    void ShowItem(PieceID id);
    void HideItem(PieceID id);
    void RemoveItem(PieceID id);
}

public interface IScrollMover
{
    /// <summary>Brings the piece to the middle of the screen, as far as the ends of the row allow.</summary>
    void MoveBy(PieceID id);

    /// <summary>The same before the player's eyes.</summary>
    void GlideTo(PieceID id);

    void SetDistanceFromLeftEdge(float screenWidths);
}

public interface IScrollVisibility
{
    bool IsHiding { get; }
    bool IsHidden { get; }

    void ShowScroll();
    void HideScroll(bool shouldHidePermanently);
}

public interface IScrollSize
{
    /// <summary>The pixels that the tray covers; 0 once it is hidden.</summary>
    OrvaneEventSource<float> OnScrollHeightChanged { get; set; }
}

public interface IScrollInfoProvider
{
    /// <summary>From the left edge of the screen to the start of the row, in screen widths.</summary>
    float GetPosition();
}

public interface IScrollView : IScrollVisibility, IScrollSize, IFitToSafeArea;

/// <summary>The tray: the strip at the foot of the screen with the pieces that are not laid yet.</summary>
public interface IScroll : IScrollItemsManipulator, IScrollMover, IScrollInfoProvider, IScrollView, IDisposable;

/// <summary>Stands in when no piece is left.</summary>
public sealed class DisabledScroll : IScroll
{
    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get; set; } = new();
    public OrvaneEventSource<float> OnScrollHeightChanged { get; set; } = new();
    public bool IsHiding => true;
    public bool IsHidden => true;

    public void ShowItem(PieceID id) { }
    public void HideItem(PieceID id) { }
    public void RemoveItem(PieceID id) { }
    public void MoveBy(PieceID id) { }
    public void GlideTo(PieceID id) { }
    public void SetDistanceFromLeftEdge(float screenWidths) { }
    public void ShowScroll() { }
    public void HideScroll(bool shouldHidePermanently) { }
    public void FitToSafeArea(Rect safeArea) { }
    public float GetPosition() => 0;
    public void Dispose() { }
}
