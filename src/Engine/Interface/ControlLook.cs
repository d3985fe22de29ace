using System.Numerics;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>Brings a control's graphic into the tint and size of its state.</summary>
internal static class ControlLook
{
    public static void Show(Control control, Graphic? graphic, Color tint, bool atOnce)
    {
        if (graphic is not null && graphic != null)
        {
            // Also when the tint is right already: a fade to another one may have begun in this very frame.
            Tween.KillAll(graphic.TintKey);
            if (atOnce || control.Tints.Seconds <= 0 || graphic.Tint == tint) graphic.Tint = tint;
            else Tween.To(() => graphic.Tint, value => graphic.Tint = value, tint, control.Tints.Seconds).Unscaled().For(graphic).For(graphic.TintKey);
        }

        if (control.PressedScale == 1) return;

        var scale = new Vector3(control.IsPressed ? control.PressedScale : 1);
        Tween.KillAll(control.ScaleKey);
        if (atOnce) control.Node.LocalScale = scale;
        else if (control.Node.LocalScale != scale) control.Node.TweenScale(scale, control.IsPressed ? 0.1f : 0.15f).Unscaled().For(control.ScaleKey);
    }
}
