/*
 * Offers facts about memory, processor, graphics, screen and model through an interface, so that
 * callers need not touch the engine's static classes. Apart from the constant IsIOS, each property
 * asks the engine anew whenever it is read, and nothing is stored here.
 */
using Orvane.Engine;

namespace Orvane.Services.Monitors;

public interface IHardwareInfo : IDisposable
{
    /// <summary>Megabytes.</summary>
    int SystemMemorySize { get; }

    /// <summary>Megabytes.</summary>
    int SystemGraphicMemorySize { get; }

    string ProcessorType { get; }
    string GraphicDeviceName { get; }
    int MaxTextureSize { get; }
    int ScreenWidth { get; }
    int ScreenHeight { get; }
    string DeviceModel { get; }
    bool IsIOS { get; }
}

[AutoRegisterUseCase]
public class HardwareInfo : OrvaneUseCase, IHardwareInfo
{
    public int SystemMemorySize => Hardware.MemoryMegabytes;
    public int SystemGraphicMemorySize => Hardware.GraphicsMemoryMegabytes;
    public string ProcessorType => Hardware.Processor;
    public string GraphicDeviceName => Hardware.GraphicsDevice;
    public int MaxTextureSize => Hardware.LargestTexture;
    public int ScreenWidth => Screen.Width;
    public int ScreenHeight => Screen.Height;
    public string DeviceModel => Device.Model;
    /// <summary>
    /// A constant; the engine is not asked.
    /// </summary>
    public bool IsIOS => false;
}
