using Orvane.BusinessLogic;

namespace Orvane.Content;

/// <summary>Builds the library as the player has it, and all that changes it.</summary>
[AutoRegister]
public class UserStateService : OrvaneService
{
    private UserStateManager? userStateManager;
    private CoreTransactionsManager? coreTransactionsManager;
    private LegacyAccessCache? legacyAccessCache;
    private IPriceProvider? priceProvider;
    private IPlayerExpManager? expManager;
    private IPlayerLevelManager? levelManager;

    public override Type[] Interfaces { get; } =
    [
        typeof(IUserState), typeof(ICoreTransactionsManager), typeof(IPriceProvider),
        typeof(IAddExpTransaction), typeof(ICoreTransactionsEvents), typeof(IAddLevelTransaction),
    ];

    protected override void OnStart()
    {
        var useCases = GetDependency<IUseCaseProvider>();
        legacyAccessCache = new LegacyAccessCache();
        expManager = useCases.CreateInstance<IPlayerExpManager>();
        levelManager = useCases.CreateInstance<IPlayerLevelManager>();
        coreTransactionsManager = new CoreTransactionsManager();
        userStateManager = new UserStateManager(
            legacyAccessCache, GetDependency<ICoreUpdateSuppressListener>(), expManager, coreTransactionsManager,
            GetDependency<IContentUnlockStateManager>(), levelManager);
        priceProvider = useCases.CreateInstance<IPriceProvider>();
    }

    protected override void AddInterfaces()
    {
        Orl.AddInterface<IUserState>(userStateManager!);
        Orl.AddInterface<ICoreTransactionsManager>(coreTransactionsManager!);
        Orl.AddInterface(priceProvider!);
        Orl.AddInterface((IAddExpTransaction)expManager!);
        Orl.AddInterface<ICoreTransactionsEvents>(coreTransactionsManager!);
        Orl.AddInterface((IAddLevelTransaction)levelManager!);
    }

    protected override void OnStop()
    {
        userStateManager?.Dispose();
        coreTransactionsManager?.Dispose();
        legacyAccessCache?.Dispose();
        expManager?.Dispose();
        priceProvider?.Dispose();
        levelManager?.Dispose();
        (userStateManager, coreTransactionsManager, legacyAccessCache) = (null, null, null);
        (priceProvider, expManager, levelManager) = (null, null, null);
    }
}
