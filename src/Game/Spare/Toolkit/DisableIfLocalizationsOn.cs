using Orvane.Configuration;

namespace Orvane.Toolkit;

/// <summary>Is only there in builds with a single language.</summary>
public class DisableIfLocalizationsOn : OrvaneSceneObject
{
    protected override void OnWake()
    {
        base.OnWake();
        Node.SetActive(!DBs.BuildSettingsDB.LocalizationsEnabled);
    }
}
