using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>Fills the seconds until the window of a sister game is there.</summary>
public sealed class OpeningSheet : Behaviour
{
    private const float StaySeconds = 3;

    /// <summary>The game behind takes its cover away in this time, and stands there when the sheet leaves.</summary>
    private const float UncoverSeconds = 0.5f;

    [Field] private PhoneSheet sheet = null!;
    [Field] private Image from = null!;
    [Field] private Image to = null!;
    [Field] private Text title = null!;
    [Field] private Text text = null!;
    private float timeLeft = float.PositiveInfinity;
    private bool hasReturned;

    public void Tell(InstalledApp app, bool hasStarted)
    {
        (from.Sprite, to.Sprite) = (InstalledApp.Running.Icon, app.Icon);
        title.Content = string.Format(Terms.Translate(hasStarted ? "Phone/opening" : "Phone/not_opened"), app.Name);
        text.Content = Terms.Translate("Phone/pictures_wait");
        if (hasStarted) timeLeft = StaySeconds;
        sheet.Closed += Return;
    }

    protected override void OnUpdate()
    {
        timeLeft -= GameTime.UnscaledDelta;
        if (timeLeft <= UncoverSeconds) Return();
        if (timeLeft <= 0) sheet.Close();
    }

    private void Return()
    {
        if (hasReturned) return;

        hasReturned = true;
        SystemEvents.TellReturn();
    }
}
