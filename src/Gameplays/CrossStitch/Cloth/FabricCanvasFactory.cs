/*
 * Prepares what the cloth needs besides its charts: a shading texture with the image's width and
 * height, and the settings for baking tiles. The settings live in the material, and
 * BuildBakeParams gathers them into one record that the baking code can use without knowing the
 * material.
 */
namespace Orvane.Gameplays.CrossStitch;

/// <summary>How the two looks of a printed cell are made from its thread. Alphas tell how strongly black or white ink is printed.</summary>
public readonly record struct BakeParams(
    float FrameBlackAlpha, float FrameWhiteAlpha,
    float InactiveSaturation, float InactiveBrightnessMin, float InactiveBrightnessMax, float InactiveVibrance,
    float InactiveBlackAlpha, float InactiveWhiteAlpha,
    float ActiveSaturation, float ActiveBrightnessMin, float ActiveBrightnessMax, float ActiveLightThreshold, float ActiveLightBrightnessMax,
    float ActiveFrameBlackAlpha, float ActiveFrameWhiteAlpha, float ActiveBlackAlpha, float ActiveWhiteAlpha, float ActiveIntensity);

public static class FabricCanvasFactory
{
    public static Texture CreateAoTexture(ProcessedImage image) => ChartTextures.CreateAoTexture(new Cell(image.Width, image.Height), "FabricAoTexture");

    public static BakeParams BuildBakeParams(Material material)
    {
        // The values are read once. A later change to the material reaches neither this record nor
        // atlases baked from it until both are made again.
        Func<string, float> read = material.GetFloat;
        // The arguments go by position and are all floats, so a swapped pair would still compile.
        // Keep them in the order of the record: the light threshold, for example, comes before the
        // light maximum.
        return new BakeParams(
            read("_Frame_Black_Alpha"), read("_Frame_White_Alpha"),
            read("_Inactive_Saturation"), read("_Inactive_Brightness_Min"), read("_Inactive_Brightness_Max"), read("_Inactive_Vibrance"),
            read("_Inactive_Black_Alpha"), read("_Inactive_White_Alpha"),
            read("_Active_Saturation"), read("_Active_Brightness_Min"), read("_Active_Brightness_Max"),
            read("_Active_Light_Threshold"), read("_Active_Light_Brightness_Max"),
            read("_Active_Frame_Black_Alpha"), read("_Active_Frame_White_Alpha"), read("_Active_Black_Alpha"), read("_Active_White_Alpha"),
            read("_Active_Intensity"));
    }
}
