namespace Orvane.Gameplays.GridPainting;

/// <summary>Tells when a hot or slow device needs relief and when it has recovered, with a rest after each switch. A hiccup is no strain.</summary>
/// <param name="patience">For how many seconds it has to go on.</param>
/// <param name="tooHot">In degrees.</param>
/// <param name="cooledDown">The same.</param>
/// <param name="cooldown">In milliseconds.</param>
public sealed class StrainWatch(double patience, float tooHot, float cooledDown, double cooldown)
{
    private const float DISABLE_FPS_THRESHOLD = 25;
    private const float ENABLE_FPS_THRESHOLD = 29;

    private DisableCause _disableCause;
    private double restsUntil;
    private double? strainedSince;

    [Flags]
    private enum DisableCause { None = 0, LowFPS = 1, HighTemp = 2, Both = LowFPS | HighTemp }

    public bool WasSwitchedLately => GameTime.UnscaledNow < restsUntil;

    /// <summary>What the device did before no longer counts.</summary>
    public void StartAnew() => strainedSince = null;

    /// <summary>True under strain, false once the last cause of strain is over, and none in between.</summary>
    public bool? IsStrained(float temperature, float fps)
    {
        var cause = (temperature > tooHot ? DisableCause.HighTemp : 0) | (fps < DISABLE_FPS_THRESHOLD ? DisableCause.LowFPS : 0);
        if (cause != DisableCause.None)
        {
            strainedSince ??= GameTime.UnscaledNow;
            if (GameTime.UnscaledNow - strainedSince < patience) return null;

            _disableCause = cause;
            return true;
        }

        strainedSince = null;
        var lasting = (temperature < cooledDown ? 0 : DisableCause.HighTemp) | (fps > ENABLE_FPS_THRESHOLD ? 0 : DisableCause.LowFPS);
        return _disableCause != DisableCause.None && (_disableCause & lasting) == 0 ? false : null;
    }

    public void SetupCooldown() => restsUntil = GameTime.UnscaledNow + cooldown / 1000;
}
