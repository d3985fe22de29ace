using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Tools;

/// <summary>The page for the open picture.</summary>
public sealed class DebugConsoleGameplayTab : OrvaneSceneObject
{
    [Field] private Slider _inputScalerSlider = null!;
    [Field] private Template colorTuningTemplate = null!;

    private static PrefsValue<float> InputScaler => new("ColoringFingerAreaProviderInputScaler", 1);

    public void SetProgressToSimulate(string text)
    {
        if (ConsoleTexts.AsFraction(text) is { } progress) SimulateProgressArtTo(progress);
    }

    /// <param name="progress">In per cent.</param>
    public void SimulateProgressArtTo(float progress) =>
        Node.FindComponents<ProgressSimulator>().FirstOrDefault()?.SimulateProgress(Math.Clamp(progress, 0, 100));

    public void OnInputScalerChangedFromSlider() => InputScaler.Value = _inputScalerSlider.Value;

    /// <summary>Puts the sliders for hue and brightness into the menu's preview of a picture, if one is open.</summary>
    public void TunePreviewColors()
    {
        if (Node.FindComponents<ArtPreviewView>() is not [var preview, ..]) return;
        if (preview.GetInChildren<ArtColorsTuneUpView>(includeInactive: true) != null) return;

        preview.ActivateColorTuning(colorTuningTemplate.Instantiate<ArtColorsTuneUpView>(preview.Node));
        this.CloseConsole();
    }

    protected override void OnEnabled() => _inputScalerSlider.SetSilently(InputScaler.Value);
}

public sealed class DebugConsolePenModeButton : OrvaneSceneObject
{
    private const string Debug_PenPaintingFingerMovingOnly_KEY = "Debug_PenPaintingFingerMovingOnly_KEY";

    [Field] private Toggle penModeToggle = null!;

    public static bool Debug_PenPaintingFingerMovingOnly
    {
        get => Preferences.GetInt(Debug_PenPaintingFingerMovingOnly_KEY) == 1;
        set => Preferences.SetInt(Debug_PenPaintingFingerMovingOnly_KEY, value ? 1 : 0);
    }

    public void OnPenModeToggleButton(bool isOn) => Debug_PenPaintingFingerMovingOnly = isOn;

    protected override void OnEnabled() => penModeToggle.SetSilently(Debug_PenPaintingFingerMovingOnly);
}
