namespace Orvane.ArtScene;

/// <summary>For developers: does the player's work.</summary>
public interface IProgressSimulator
{
    /// <param name="targetPercentage">From 0 to 100.</param>
    void Simulate(float targetPercentage);
}
