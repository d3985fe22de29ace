/*
 * Raises the player's level in the stored data and then tells listeners, either by a number of
 * levels or up to a given one. Input that would not raise the level is logged and changes nothing.
 */
using Orvane.Content;

namespace Orvane.BusinessLogic;

public interface IPlayerLevelManager : IDisposable
{
    /// <summary>With the new level.</summary>
    OrvaneEventSource<int> OnLevelUp { get; set; }
}

public interface IAddLevelTransaction
{
    void AddLevel(int levelToAdd);
    void UpgradeLevel(int newLevel);
}

[AutoRegisterUseCase]
public class AddLevelTransaction : OrvaneUseCase, IAddLevelTransaction, IPlayerLevelManager
{
    [Inject] private readonly IDataModify _dataModify = null!;
    [Inject] private readonly IDataAccess _cloudData = null!;

    public OrvaneEventSource<int> OnLevelUp { get; set; } = new();

    public void AddLevel(int levelToAdd)
    {
        if (levelToAdd <= 0)
        {
            OVL.Error("[AddLevelTransaction] Level to add must be greater than 0");
            return;
        }

        // The level is read back after the change, so listeners get the total and not the step.
        // There is one event per call, even for several levels.
        _dataModify.AddLevel(levelToAdd);
        OnLevelUp.Invoke(_cloudData.PlayerLevel);
    }

    public void UpgradeLevel(int newLevel)
    {
        // The level already reached is refused too: at level 5, only 6 or more is accepted.
        if (_cloudData.PlayerLevel >= newLevel)
        {
            OVL.Error("[AddLevelTransaction] New level must be greater than current level");
            return;
        }

        _dataModify.SetLevel(newLevel);
        OnLevelUp.Invoke(newLevel);
    }
}
