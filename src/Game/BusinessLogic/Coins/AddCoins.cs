using System.Numerics;
using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Gives coins to the player. A source names where they come from, for reports.</summary>
public interface IAddCoins : IDisposable
{
    void Add(int amount);
    void Add(int amount, string source);

    /// <summary>Gives nothing when the player's record holds a transaction of that id already.</summary>
    void AddOnce(int amount, string source, string transactionId);

    bool WasAdded(string transactionId);

    /// <summary>The player has the coins at once; they fly from a point of the screen into their counter.</summary>
    /// <param name="transactionId">With one, nothing is given a second time.</param>
    void AddWithAnimation(int amount, string source, Vector3 startingPoint, bool useDelay, string? transactionId = null);

    /// <inheritdoc cref="IAddResourceAnimation.OnResourceAnimationStarted"/>
    OrvaneEventSource OnResourceAnimationStarted { get; set; }
}

/// <inheritdoc cref="IAddCoins"/>
[AutoRegisterUseCase]
public class AddCoins : OrvaneUseCase, IAddCoins
{
    [Inject] private readonly IPremiumCurrencyTransactions _premiumCurrencyTransactions = null!;
    [AutoDispose] private readonly IAddCoinsAnimation _addCoinsAnimation;

    public AddCoins()
    {
        _addCoinsAnimation = CreateUseCase<IAddCoinsAnimation>();
        _addCoinsAnimation.OnResourceAnimationStarted += CreateHandler(OnResourceAnimationStarted);
    }

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public void Add(int amount) => Add(amount, "AddCoins");

    public void Add(int amount, string source) => _premiumCurrencyTransactions.AddTransaction(amount, source);

    public void AddOnce(int amount, string source, string transactionId)
    {
        if (!WasAdded(transactionId)) _premiumCurrencyTransactions.AddTransaction(amount, source, transactionId);
    }

    // The name says the opposite of the answer: true means that there is none.
    public bool WasAdded(string transactionId) => !GetDependency<IDataAccess>().TransactionExist(transactionId);

    public void AddWithAnimation(int amount, string source, Vector3 startingPoint, bool useDelay, string? transactionId = null)
    {
        if (transactionId is not null && WasAdded(transactionId)) return;

        _addCoinsAnimation.Play(startingPoint, amount, useDelay);
        _premiumCurrencyTransactions.AddTransaction(amount, source, transactionId);
    }
}

/// <summary>Lets coins fly into their counter, and gives none.</summary>
public interface IAddCoinsAnimation : IDisposable
{
    void Play(Vector3 startingPoint, int amount, bool useDelay);

    /// <inheritdoc cref="IAddResourceAnimation.OnResourceAnimationStarted"/>
    OrvaneEventSource OnResourceAnimationStarted { get; set; }
}

/// <inheritdoc cref="IAddCoinsAnimation"/>
[AutoRegisterUseCase]
public class AddCoinsAnimation : OrvaneUseCase, IAddCoinsAnimation
{
    [AutoDispose] private readonly IAddResourceAnimation _addResourceAnimation;

    public AddCoinsAnimation()
    {
        _addResourceAnimation = CreateUseCase<IAddResourceAnimation>();
        _addResourceAnimation.OnResourceAnimationStarted += CreateHandler(OnResourceAnimationStarted);
    }

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public void Play(Vector3 startingPoint, int amount, bool useDelay) =>
        _addResourceAnimation.AddResource(ResourceType.COINS, amount, new Vector2(startingPoint.X, startingPoint.Y), useDelay);
}
