using Orvane.Content;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Remembers that a brand-new player has finished a first picture on this device, after which a reminder to sign in is in order.</summary>
public sealed class CloudReminderProgressCondition : OrvaneSceneObject
{
    private const string WasColoredPictureKey = "WasColoredPicture";

    public static bool IsReminderDisplayAllowed() => Preferences.Has(WasColoredPictureKey);

    public void OnArtFinished(string artId)
    {
        if (CouldBeCloudReminderActivated()) Preferences.SetInt(WasColoredPictureKey, 1);
    }

    public bool CouldBeCloudReminderActivated()
    {
        if (IsReminderDisplayAllowed()) return false;

        using var progress = CreateUseCase<IArtProgressInfoUseCase>();
        return !progress.HasAnyFinishedContent() && GetDependency<IUserState>().ExperienceProgression.PlayerLevel.Level == 1;
    }
}
