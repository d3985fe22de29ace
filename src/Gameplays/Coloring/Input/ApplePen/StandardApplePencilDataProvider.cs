namespace Orvane.Gameplays.Coloring;

/// <summary>The pen as the window system reports it.</summary>
public sealed class StandardApplePencilDataProvider : ApplePencilDataProvider
{
    public override Response GetPencilData(ApplePenData data)
    {
        if (Engine.Input.Pen is not { IsHovering: false } pen || !IsValidTouchPhase(pen.Phase)) return default;

        FillPencilDataFromTouch(pen, data);
        return new Response(true, IsTouchValidForSure(pen));
    }

    public override bool WillBeDataValidForSure() => Engine.Input.Pen is { IsHovering: false } pen && IsTouchValidForSure(pen);

    private static bool IsTouchValidForSure(Pen pen) => MathF.Abs(pen.Altitude) > 1e-6f && MathF.Abs(pen.Azimuth) > 1e-6f;
}
