using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Bootstrap;

/// <summary>Creates what ties services to each other for the length of the session, and runs the work of a start.</summary>
public sealed class InteractorsInstaller : OrvaneObject
{
    [Inject] private readonly IUseCaseProvider _useCaseProvider = null!;
    [Inject] private readonly IOrvaneInteractorsContainer _interactorsContainer = null!;

    public void CreateSessionInteractors()
    {
        CreateInteractor<IAdsImpressionLogRevenueConnect>().Connect();
        CreateInteractor<IBannerImpressionLogRevenueConnect>().Connect();
        GetDependency<IMetaOnboardingProgressConnect>().Run();
        using var migration = CreateUseCase<ILastOpenTimeDataMigration>();
        migration.MigrateDataIfNeeded();
        CreateInteractor<INormalExperimentCloudConnector>().Connect();
        CreateInteractor<ICloudSkippedActionsReporter>().StartReporting();
        CreateInteractor<IAdsCountLoggerConnect>().Connect();
        using var coinsLog = CreateUseCase<ICoinsAmountLog>();
        coinsLog.Run();
        CreateInteractor<IUserIdConnector>().Connect();
        CreateInteractor<IAppSetIdLogger>().LogAppSet();
        CreateInteractor<IPlayerAccountLogger>().Run();
        CreateInteractor<IMultiMetaEventsRefreshRun>().Run();
        CreateInteractor<ICheckGoogleId>().Run();
        CreateInteractor<IApplePencilDetector>().Run();
    }

    public T CreateInteractor<T>() where T : class, IDisposable
    {
        var interactor = _useCaseProvider.CreateInstance<T>();
        _interactorsContainer.AddSessionInteractors(interactor);
        return interactor;
    }

    protected override void OnDispose()
    {
        _interactorsContainer.DisposeSessionInteractors();
        base.OnDispose();
    }
}
