/*
 * Answers a request for a tick either by calling the system or by doing nothing, so
 * HapticPlayerService swaps objects instead of testing a flag.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

public interface IHapticsStrategy
{
    void Play(HapticMomentType hapticType);
}

public sealed class EnableHapticStrategy : IHapticsStrategy
{
    public void Play(HapticMomentType hapticType)
    {
        if (hapticType == HapticMomentType.NormalProgress) SystemActions.Tick();
    }
}

public sealed class DisableHapticStrategy : IHapticsStrategy
{
    public void Play(HapticMomentType hapticType) { }
}
