namespace Orvane.Gameplays.Coloring;

/// <summary>Pictures of plain areas look the same at every level: the lowest one serves all devices.</summary>
[AutoRegisterUseCase]
public class ColoringQualitySettingsSelection : OrvaneUseCase, IQualitySettingsSelection
{
    public void SelectQuality()
    {
        OVL.Info("QualityLevel - Setting Coloring Quality Level to 0");
        Quality.Level = 0;
    }
}
