using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>The pen as its own adapter reports it, which knows how it is held when the window system does not.</summary>
public sealed class CustomApplePencilDataProvider : ApplePencilDataProvider
{
    [Inject] private readonly ICurrentTouchProvider _currentTouchProvider = null!;

    public override Response GetPencilData(ApplePenData data)
    {
        var pen = _currentTouchProvider.CurrentTouchInfo;
        // An adapter that has seen no pen tells of one without any pressure.
        if (pen.IsHovering || pen.Pressure <= 0 || !IsValidTouchPhase(pen.Phase)) return default;

        FillPencilDataFromTouch(pen, data);
        return new Response(true, true);
    }

    public override bool WillBeDataValidForSure() => true;
}
