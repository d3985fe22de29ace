using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The page that returns an art to a kept state, again and again.</summary>
public sealed class SnapshotView : OrvaneSceneObject
{
    [Field] private TextEntry snapshotNameInput = null!;
    [Field] private TextEntry artToLoadNameInput = null!;
    [Field] private DropDown snapshotDropdown = null!;
    [Field] private Button saveButton = null!;
    [Field] private Button loadButton = null!;
    [Field] private Button deleteButton = null!;
    [Field] private Button refreshButton = null!;
    [Field] private Text messageText = null!;
    [Field] private Text snapshotListText = null!;

    [AutoDispose] private ProgressSnapshotDebugController? _controller;

    private ProgressSnapshotDebugController Controller => _controller ??= UsingObjectScope(() => new ProgressSnapshotDebugController(this));

    public void RefreshSnapshotList(List<string> names)
    {
        snapshotDropdown.Clear();
        snapshotDropdown.Add(names.Count > 0 ? names : ["No snapshots"]);
        ShowDetails();
    }

    public void ShowMessage(string message)
    {
        messageText.Content = message;
        OVL.Info("[SnapshotView] " + message);
    }

    public void SetSelectedArt(string artName) => artToLoadNameInput.Value = artName;

    public string GetManualySelectedArt() => artToLoadNameInput.Plain();

    protected override void OnStart()
    {
        saveButton.Clicked.AddListener(Save);
        loadButton.Clicked.AddListener(Load);
        deleteButton.Clicked.AddListener(Delete);
        refreshButton.Clicked.AddListener(() => ShowMessage(Controller.Refresh()));
        snapshotDropdown.Changed.AddListener(_ => ShowDetails());
    }

    // Another art may have been opened since the page was last seen.
    protected override void OnEnabled() => Controller.Refresh();

    private void Save()
    {
        ShowMessage(Controller.OnSaveSnapshotClicked(snapshotNameInput.Value));
        snapshotNameInput.Value = "";
    }

    private void Load() => ShowMessage(snapshotDropdown.Options.Count == 0
        ? "No snapshots available"
        : Controller.OnLoadSnapshotClicked(snapshotDropdown.SelectedText) + "\n(Restart the art to see the loaded progress)");

    private void Delete() =>
        ShowMessage(snapshotDropdown.Options.Count == 0 ? "No snapshots to delete" : Controller.OnDeleteSnapshotClicked(snapshotDropdown.SelectedText));

    private void ShowDetails() => snapshotListText.Content = Controller.GetSnapshotInfo(snapshotDropdown.SelectedText) is { } info
        ? FormattableString.Invariant($"• {info.Name}\n  Created: {info.CreatedDate}\n  Size: {info.FileSizeBytes / 1024d:F2} KB\n\n")
        : "";
}
