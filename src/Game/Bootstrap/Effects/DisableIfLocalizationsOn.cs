using Orvane.Bootstrap.BuildSettings;
using Orvane.Commons.Databases;

namespace Orvane.Legacy.Pelmora.Base.CommonResources;

/// <summary>Is only there in builds with a single language.</summary>
public class DisableIfLocalizationsOn : OrvaneSceneObject
{
    protected override void OnWake()
    {
        base.OnWake();
        Node.SetActive(!CachedResourceDatabase<BuildSettingsDB>.Get()!.LocalizationsEnabled);
    }
}
