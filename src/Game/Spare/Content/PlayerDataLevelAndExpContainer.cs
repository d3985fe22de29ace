namespace Orvane.Content;

/// <summary>How far a player has come.</summary>
public class PlayerDataLevelAndExpContainer(int level, int exp) : OrvaneObject
{
    public int Level { get; set; } = level;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; } = exp;
}
