namespace Orvane.Gameplays.Coloring;

/// <summary>Knows whether the next drawing must cover the whole picture, or only what was coloured.</summary>
public sealed class ArtChangesListener
{
    private bool needArtFullRefresh = true;

    public bool NeedArtFullRefresh => needArtFullRefresh;

    public void OnViewChanged() => needArtFullRefresh = true;

    public void OnArtColoring() => needArtFullRefresh = false;

    public void OnChangesApplied(List<ProgressChange> changes)
    {
        foreach (var change in changes) needArtFullRefresh |= change.RefreshEntireShape;
    }
}
