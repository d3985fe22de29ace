namespace Orvane.ArtScene;

public interface IGameExpCalculator
{
    /// <summary>What the open art can still bring.</summary>
    int GetExperienceLeft();
}
