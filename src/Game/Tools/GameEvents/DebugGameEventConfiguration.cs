using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>Lets a developer put a definition of events on the device, which counts from the next start on.</summary>
public sealed class DebugGameEventConfiguration : OrvaneSceneObject
{
    private const string NotSet = "null";

    private static readonly Color Applied = new(0, 1, 0, 1);

    [Field] private TextEntry configurationInput = null!;
    [Field] private Image applyButton = null!;
    [Field] private Toggle customGalleryToggle = null!;
    [Field] private TextEntry galleryIdInput = null!;

    private static PrefsValue<string> Configuration => new("CustomGameEventConfig", "");
    private static PrefsValue<string> GalleryId => new("CustomGameEventGalleryID", "");

    public void Apply()
    {
        OVL.Info("Configuration applied");
        Configuration.Value = configurationInput.Value;
        applyButton.Color = Applied;
    }

    public void Clear()
    {
        OVL.Info("Configuration cleared");
        Configuration.Value = NotSet;
        configurationInput.Value = "";
        applyButton.Color = Color.White;
    }

    protected override void OnStart()
    {
        applyButton.Color = Color.White;
        if (Configuration is { HasData: true, Value: not NotSet and var json })
        {
            (configurationInput.Value, applyButton.Color) = (json, Applied);
            if (GalleryId is { HasData: true, Value: not NotSet and var id }) (galleryIdInput.Value, customGalleryToggle.IsOn) = (id, true);
        }

        customGalleryToggle.Changed.AddListener(isOn => GalleryId.Value = isOn ? galleryIdInput.Value : NotSet);
    }
}
