using Orvane.ArtScene;

namespace Orvane.Tools;

/// <summary>Knows which art the snapshots' page means, and puts what happened into words.</summary>
public sealed class ProgressSnapshotDebugController : OrvaneController
{
    [Inject] private readonly ICurrentOpenedArtProvider _currentOpenedArtProvider = null!;
    [AutoDispose] private readonly ProgressSnapshotDebugTool _snapshotTool = new();

    private readonly SnapshotView _view;
    private string _currentArtName;
    private (string Art, string Snapshot) loadedIntoOpenArt;

    public ProgressSnapshotDebugController(SnapshotView view)
    {
        _view = view;
        view.SetSelectedArt(_currentArtName = GetCurrentArtName());
    }

    private string? OpenArt => _currentOpenedArtProvider.GetCurrentArtId();

    public string OnSaveSnapshotClicked(string snapshotName)
    {
        if (string.IsNullOrWhiteSpace(snapshotName)) return "Please enter a snapshot name";
        if (!_snapshotTool.SaveSnapshot(_currentArtName, snapshotName)) return "Failed to save snapshot. Check console for details.";

        Refresh();
        return $"Snapshot '{snapshotName}' saved successfully!";
    }

    public string OnLoadSnapshotClicked(string snapshotName)
    {
        if (string.IsNullOrWhiteSpace(snapshotName)) return "Please select a snapshot to load";
        if (!_snapshotTool.LoadSnapshot(_currentArtName, snapshotName)) return "Failed to load snapshot. Check console for details.";

        if (OpenArt == _currentArtName)
        {
            loadedIntoOpenArt = (_currentArtName, snapshotName);
            Async.Run(LoadAgainAfterLeaving);
        }
        return $"Snapshot '{snapshotName}' loaded successfully!";
    }

    public string OnDeleteSnapshotClicked(string snapshotName)
    {
        if (string.IsNullOrWhiteSpace(snapshotName)) return "Please select a snapshot to delete";
        if (!_snapshotTool.DeleteSnapshot(_currentArtName, snapshotName)) return "Failed to delete snapshot. Check console for details.";

        Refresh();
        return $"Snapshot '{snapshotName}' deleted successfully!";
    }

    public string Refresh()
    {
        _view.SetSelectedArt(_currentArtName = GetCurrentArtName());
        _view.RefreshSnapshotList(GetSnapshotNames());
        return "Refreshed";
    }

    public List<SnapshotInfo> GetSnapshotList() => _currentArtName.Length == 0 ? [] : _snapshotTool.GetAvailableSnapshots(_currentArtName);

    public List<string> GetSnapshotNames() => _currentArtName.Length == 0 ? [] : _snapshotTool.GetSnapshotNames(_currentArtName);

    public SnapshotInfo? GetSnapshotInfo(string selectedName) => GetSnapshotList().Find(entry => entry.Name == selectedName);

    public bool DoesSnapshotExist(string snapshotName) => _snapshotTool.SnapshotExists(_currentArtName, snapshotName);

    private string GetCurrentArtName()
    {
        var art = OpenArt ?? _view.GetManualySelectedArt();
        if (art.Length == 0) OVL.Warning("[SnapshotView] No arts selected");
        return art;
    }

    /// <summary>An art saves what is on the screen when it is left, over the snapshot that was just loaded.</summary>
    private async Task LoadAgainAfterLeaving()
    {
        await Async.WaitUntil(() => OpenArt != loadedIntoOpenArt.Art);
        var (art, snapshot) = loadedIntoOpenArt;
        if (_snapshotTool.SnapshotExists(art, snapshot)) _snapshotTool.LoadSnapshot(art, snapshot);
    }
}
