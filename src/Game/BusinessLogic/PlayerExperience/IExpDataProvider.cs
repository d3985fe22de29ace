namespace Orvane.BusinessLogic;

/// <summary>What one art is worth.</summary>
public interface IExpDataProvider : IDisposable
{
    int GetBaseArtExpReward(bool withMultiplier);

    /// <summary>With the player's country, but without events.</summary>
    int GetExpForArtWithOutEventsMultiplier();
}

/// <summary>Collects extra experience while an art is coloured.</summary>
public interface IExpContainer
{
    void AddExp(float progressStep, IExpDataProvider provider);
    float GetCurrentExp();

    /// <summary>1 while it gives nothing.</summary>
    float GetCurrentModifier();
}
