using Orvane.BusinessLogic;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>Puts the logic of the bonus together.</summary>
public sealed class Factory(IClock clock)
{
    /// <param name="keep">Is given what has to be disposed with the scene, in the order of making.</param>
    public ExpRewardFacade CreateFacade(
        IClueStatus clueStatus, AViewController view, ExpBonusRewardConfig config, IExpDataProvider expDataProvider,
        Action<IDisposable> keep, IGameEventHelper gameEventHelper)
    {
        var controller = CreateController(view, config);
        var invoker = CreateInvoker(clueStatus, config, controller, gameEventHelper);
        var container = new ExpBonusContainer(config, controller);
        keep(controller);
        keep(invoker);
        keep(new CASessionHandler(container, clock, expDataProvider, controller));

        var facade = new ExpRewardFacade(config, controller, invoker, container, view);
        facade.RestoreView();
        return facade;
    }

    private Controller CreateController(AViewController view, ExpBonusRewardConfig config) =>
        new(clock, config, view, view, view, view, new CAEventsHandler(view, clock));

    private Invoker CreateInvoker(IClueStatus clueStatus, ExpBonusRewardConfig config, Controller controller, IGameEventHelper gameEventHelper) =>
        new(clueStatus, clock, config, controller, gameEventHelper);
}
