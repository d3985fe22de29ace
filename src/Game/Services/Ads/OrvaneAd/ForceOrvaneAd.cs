namespace Orvane.Services;

/// <summary>Lets a developer see the house ads on any device.</summary>
public sealed class ForceOrvaneAd : OrvaneObject
{
    private readonly PrefsValue<bool> forceOrvaneAdEnabled = new("ForceOrvaneAdEnabled", false);

    public bool ForceOrvaneAdEnabled => forceOrvaneAdEnabled.Value;

    public void SetForceOrvaneAd(bool value) => forceOrvaneAdEnabled.Value = value;
}
