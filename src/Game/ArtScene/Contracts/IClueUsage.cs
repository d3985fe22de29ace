/*
 * Lets a caller spend a clue without knowing what the gameplay does with it.
 */
namespace Orvane.ArtScene;

public interface IClueUsage
{
    void UseClue();
}
