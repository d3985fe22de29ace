using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>Fills the seconds until a sister game can be used. This window then makes way, for all five are one program to the player.</summary>
public sealed class OpeningSheet : Behaviour
{
    private const float StaySeconds = 2.5f;

    /// <summary>The game behind takes its cover away in this time, and stands there when the sheet leaves.</summary>
    private const float UncoverSeconds = 0.5f;

    /// <summary>A game that takes longer hangs, or never comes: then this one goes on.</summary>
    private const float LongestStart = 10;

    [Field] private PhoneSheet sheet = null!;
    [Field] private Image from = null!;
    [Field] private Image to = null!;
    [Field] private Text title = null!;
    [Field] private Text text = null!;
    [Field] private Button beside = null!;
    [Field] private Node cross = null!;
    private bool hasReturned;

    public void Tell(InstalledApp app, bool hasStarted)
    {
        (from.Sprite, to.Sprite) = (InstalledApp.Running.Icon, app.Icon);
        title.Content = string.Format(Terms.Translate(hasStarted ? "Phone/opening" : "Phone/not_opened"), app.Name);
        text.Content = Terms.Translate("Phone/pictures_wait");
        // The other game comes all the same: whoever closed this would have two windows.
        beside.Enabled = !hasStarted;
        cross.SetActive(!hasStarted);
        if (hasStarted) Input.SystemKeys = static _ => { };
        sheet.Closed += Return;
        SystemEvents.LinkArrived += Stay;
        if (hasStarted) _ = MakeWay(app);
    }

    protected override void OnPause(bool isPaused)
    {
        // It was minimised in these seconds, and is wanted again.
        if (!isPaused) sheet.Close();
    }

    protected override void OnDestroyed() => SystemEvents.LinkArrived -= Stay;

    private async Task MakeWay(InstalledApp app)
    {
        await Waits.UnscaledSeconds(StaySeconds);
        if (sheet.IsClosing) return;

        var isThere = SystemActions.IsThere(Path.Combine(PersistentData.OfDevice, app.Game));
        await Task.WhenAny(isThere, Waits.UnscaledSeconds(LongestStart));
        // Whoever fetches this window back is heard of before that frame.
        await Waits.NextFrame();
        // What a full disk refuses is kept only as long as this game runs.
        if (isThere is { IsCompletedSuccessfully: true, Result: true } && !sheet.IsClosing && SystemEvents.Save() is null)
        {
            SystemActions.Quit();
            return;
        }

        Return();
        await Waits.UnscaledSeconds(UncoverSeconds);
        sheet.Close();
    }

    /// <summary>The other game has led back here already, and makes way itself.</summary>
    private void Stay(string link) => sheet.Close();

    private void Return()
    {
        if (hasReturned) return;

        hasReturned = true;
        SystemEvents.TellReturn();
    }
}
