/*
 * Lets a clue be used, with no result that tells the outcome.
 */
namespace Orvane.Gameplays;

public interface IClueUsage
{
    void UseClue();
}
