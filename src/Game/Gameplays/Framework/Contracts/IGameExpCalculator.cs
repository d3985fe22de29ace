namespace Orvane.Pelmora.GameplayContracts.Exp;

public interface IGameExpCalculator
{
    /// <summary>What the open art can still bring.</summary>
    int GetExperienceLeft();
}
