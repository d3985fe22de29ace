using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Stamps collections in the order in which they are unlocked.</summary>
public interface IUnlockOrderSelector : IDisposable
{
    /// <summary>-1 for no order; those of one moment are counted from 0.</summary>
    int SelectOrder(DateTime? date);

    /// <summary>None when unlocked collections have no order.</summary>
    DateTime? SelectDate();
}

/// <inheritdoc cref="IUnlockOrderSelector"/>
[AutoRegisterUseCase]
public class UnlockOrderSelector : OrvaneUseCase, IUnlockOrderSelector
{
    [Inject] private readonly LevelingStrategyConfig _config;
    [Inject] private readonly IDateProvider _dateProvider = null!;
    private DateTime? _lastDateTime;
    private int _lastOrder;

    public DateTime? SelectDate() => _config.ShouldApplyOrder ? _dateProvider.UtcNow : null;

    public int SelectOrder(DateTime? date)
    {
        if (!_config.ShouldApplyOrder || date is null) return -1;

        _lastOrder = date == _lastDateTime ? _lastOrder + 1 : 0;
        _lastDateTime = date;
        return _lastOrder;
    }
}
