using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Services.DeviceInfo;

/// <summary>Lets a developer try the layouts of other devices. Each press goes on to the next value.</summary>
public class DebugForceDeviceInfoTab : OrvaneSceneObject
{
    private static readonly int?[] TopOffsets = [null, 0, 80, 100, 110];

    [Field] private Button topUnsafeArea = null!;
    [Field] private Button bottomUnsafeArea = null!;
    [Field] private Button applePencil = null!;
    [Field] private Button applePencilGen2 = null!;
    [Field] private Button superAmoled = null!;
    [Field] private Button clearAll = null!;
    [Inject] private readonly IForceDeviceInfoDebug _forced = null!;

    protected override void OnStart()
    {
        Bind(topUnsafeArea, () => _forced.TopUnsafeAreaOffset =
            TopOffsets.ElementAtOrDefault(Array.IndexOf(TopOffsets, _forced.TopUnsafeAreaOffset) is >= 0 and var place ? place + 1 : TopOffsets.Length));
        Bind(bottomUnsafeArea, () => _forced.BottomUnsafeAreaOffset = _forced.BottomUnsafeAreaOffset switch { null => 40, 0 => null, _ => 0 });
        Bind(applePencil, () => _forced.IsSupportingApplePencil = Next(_forced.IsSupportingApplePencil));
        Bind(applePencilGen2, () => _forced.IsSupportingApplePencilGen2 = Next(_forced.IsSupportingApplePencilGen2));
        Bind(superAmoled, () => _forced.IsDeviceWithSuperAmoledDisplay = Next(_forced.IsDeviceWithSuperAmoledDisplay));
        Bind(clearAll, ClearAll);
        RefreshLabels();
    }

    private static bool? Next(bool? value) => value switch { null => true, true => false, false => null };

    private static void SetLabel(Button button, string prefix, object? value) =>
        button.Node.GetInChildren<Text>(includeInactive: true)!.Content = FormattableString.Invariant($"{prefix}: {value ?? "---"}");

    private void Bind(Button button, Action action) => button.Clicked.AddListener(() =>
    {
        action();
        RefreshLabels();
    });

    private void ClearAll()
    {
        (_forced.TopUnsafeAreaOffset, _forced.BottomUnsafeAreaOffset) = (null, null);
        (_forced.IsSupportingApplePencil, _forced.IsSupportingApplePencilGen2, _forced.IsDeviceWithSuperAmoledDisplay) = (null, null, null);
    }

    private void RefreshLabels()
    {
        SetLabel(topUnsafeArea, "Force TopUnsafeArea", _forced.TopUnsafeAreaOffset);
        SetLabel(bottomUnsafeArea, "Force BottomUnsafeArea", _forced.BottomUnsafeAreaOffset);
        SetLabel(applePencil, "Force ApplePencil", _forced.IsSupportingApplePencil);
        SetLabel(applePencilGen2, "Force ApplePencilGen2", _forced.IsSupportingApplePencilGen2);
        SetLabel(superAmoled, "Force SuperAmoled", _forced.IsDeviceWithSuperAmoledDisplay);
    }
}
