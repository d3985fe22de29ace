using Orvane.Engine;

namespace Orvane.Content;

public interface ITextureResolutionChooser : IDisposable
{
    /// <summary>The size of previews, in pixels, that suits the screen and the memory of this device.</summary>
    int GetBestResolutionForDevice();
}

/// <inheritdoc cref="ITextureResolutionChooser"/>
[AutoRegisterUseCase]
public class TextureResolutionChooserUseCase : OrvaneUseCase, ITextureResolutionChooser
{
    private const int SmallMemoryInMegabytes = 1500;

    /// <summary>How far the screen must reach towards the next size to get it.</summary>
    private const float StepUp = 0.75f;

    private static readonly int[] AvailableResolutions = [720, 1080, 1440];

    [Inject] private readonly TextureResolutionConfig _config;
    private int _cachedBestResolution;

    public int GetBestResolutionForDevice()
    {
        if (_cachedBestResolution == 0)
            _cachedBestResolution = _config.UseAutoResolution
                ? Choose(Hardware.MemoryMegabytes, Screen.PhoneWidth, _config.ResolutionOffset)
                : _config.ForceResolutionValue;
        return _cachedBestResolution;
    }

    public static int Choose(int memoryInMegabytes, float screenWidth, int offset)
    {
        if (memoryInMegabytes <= SmallMemoryInMegabytes || screenWidth <= AvailableResolutions[0]) return AvailableResolutions[0];

        var place = AvailableResolutions.Length - 1;
        if (screenWidth < AvailableResolutions[^1])
        {
            place = Array.FindLastIndex(AvailableResolutions, resolution => resolution <= screenWidth);
            float lower = AvailableResolutions[place], upper = AvailableResolutions[place + 1];
            if ((screenWidth - lower) / (upper - lower) >= StepUp) place++;
        }

        return AvailableResolutions[Math.Clamp(place - offset, 0, AvailableResolutions.Length - 1)];
    }
}
