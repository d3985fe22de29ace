/*
 * Pads the container once, in OnStart, after choosing the share for the device type, and logs an
 * exception with the node's name instead of letting it leave the method.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Pads a container on both sides by a share of the screen's width, more on tablets.</summary>
public class HorizontalAlignmentSetterView : OrvaneSceneObject
{
    private const float PHONE_PERCENTAGE_ALIGNMENT = 0.045f;
    private const float TABLET_PERCENTAGE_ALIGNMENT = 0.12f;

    [Field] private Rectangle _container = null!;
    [Field] private float _customPhonePaddingPercent = PHONE_PERCENTAGE_ALIGNMENT;
    [Field] private float _customTabletPaddingPercent = TABLET_PERCENTAGE_ALIGNMENT;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig = default;

    protected override void OnStart()
    {
        try
        {
            // On a phone 1000 wide the default share gives 45, on a tablet of that width 120.
            var padding = Screen.Width * (_deviceTypeConfig.IsTablet ? _customTabletPaddingPercent : _customPhonePaddingPercent);
            _container.OffsetMin = _container.OffsetMin.ChangeX(padding);
            // The right offset is negative because it moves the edge inwards, to the left.
            _container.OffsetMax = _container.OffsetMax.ChangeX(-padding);
        }
        catch (Exception error)
        {
            OVL.Fatal($"{nameof(HorizontalAlignmentSetterView)}.{nameof(OnStart)} failed on '{Node.Name}'. {error}");
        }
    }
}
