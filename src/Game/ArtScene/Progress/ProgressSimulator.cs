using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Lets tools do the player's work on the open art, without a buzz for each step.</summary>
public sealed class ProgressSimulator : OrvaneSceneObject
{
    private IProgressSimulator _progressSimulator = null!;

    public void Initialize(IProgressSimulator progressSimulator) => _progressSimulator = progressSimulator;

    /// <param name="targetPercentage">From 0 to 100.</param>
    public void SimulateProgress(float targetPercentage)
    {
        var haptics = GetDependency<IHapticPlayer>();
        var wereEnabled = haptics.AreHapticsEnabled();
        haptics.Disable();
        try
        {
            _progressSimulator.Simulate(targetPercentage);
        }
        finally
        {
            if (wereEnabled) haptics.Enable();
        }
    }
}
