/*
 * Holds the event multiplier for experience in memory. The service creates one provider at start
 * and offers it through a reading and a writing interface, so a value set through the use case is
 * what ExpDataProviderFactory reads next.
 */
namespace Orvane.BusinessLogic;

public interface IExpMultiplierProvider
{
    /// <summary>1 unless an event gives more.</summary>
    int GetExpMultiplier();
}

public interface IExpMultiplierSetter
{
    void SetExpMultiplier(int multiplier);
}

public interface IExpMultiplierSetterUseCase : IDisposable
{
    void SetExpMultiplier(int multiplier);
}

/// <inheritdoc cref="IExpMultiplierProvider"/>
public class ExpMultiplierProvider : IExpMultiplierProvider, IExpMultiplierSetter
{
    private int multiplier = 1;

    public int GetExpMultiplier() => multiplier;

    /// <summary>
    /// Never goes below 1: 0 or -3 is stored as 1, while 2 stays 2, so an event cannot reduce the
    /// reward.
    /// </summary>
    public void SetExpMultiplier(int newMultiplier) => multiplier = Math.Max(1, newMultiplier);
}

[AutoRegister]
public class ExpMultiplierService : OrvaneService<ExpMultiplierProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IExpMultiplierProvider), typeof(IExpMultiplierSetter)];

    protected override void OnStart() => Service = new ExpMultiplierProvider();
}

[AutoRegisterUseCase]
public class ExpMultiplierSetterUseCase : OrvaneUseCase, IExpMultiplierSetterUseCase
{
    [Inject] private readonly IExpMultiplierSetter _expMultiplierSetter = null!;

    public void SetExpMultiplier(int multiplier) => _expMultiplierSetter.SetExpMultiplier(multiplier);
}
