namespace Orvane.Pelmora.GameplayContracts.Executors;

public interface IClueUsage
{
    void UseClue();
}
