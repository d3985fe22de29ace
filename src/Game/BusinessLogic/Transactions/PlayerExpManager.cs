using Orvane.Content;

namespace Orvane.BusinessLogic;

public interface IPlayerExpManager : IDisposable
{
    OrvaneEventSource OnExpAdded { get; set; }
}

/// <summary>Adds experience to the player, and the levels that it is enough for. Adding 0 settles what is left over.</summary>
public interface IAddExpTransaction
{
    void AddExp(int exp);
}

/// <inheritdoc cref="IAddExpTransaction"/>
[AutoRegisterUseCase]
public class PlayerExpManager : OrvaneUseCase, IPlayerExpManager, IAddExpTransaction
{
    [Inject] private readonly IExpRequiredInfo _expRequiredInfo = null!;

    public OrvaneEventSource OnExpAdded { get; set; } = new();

    public void AddExp(int expToAdd)
    {
        var dataAccess = GetDependency<IDataAccess>();
        var exp = dataAccess.PlayerExp + expToAdd;
        var hasLevelChanged = false;
        while (_expRequiredInfo.GetExpRequiredForNextLevel(dataAccess.PlayerLevel) is var need && exp >= need)
        {
            if (need <= 0)
            {
                OVL.Error($"Level {dataAccess.PlayerLevel} needs {need} experience, so the levels would never end.");
                break;
            }

            // The published transaction, for its event is the one that is listened to.
            GetDependency<IAddLevelTransaction>().AddLevel(1);
            exp -= need;
            hasLevelChanged = true;
        }

        if (hasLevelChanged || expToAdd != 0) GetDependency<IDataModify>().SetExp(exp);
        OnExpAdded.Invoke();
    }
}
