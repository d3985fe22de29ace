namespace Orvane.Library;

/// <summary>Runs the auto-started use cases beside the session. Each is disposed when its run ends, at the latest with this object.</summary>
public sealed class AutoStartUseCases : OrvaneObject
{
    [Inject] private readonly IUseCaseProvider _useCaseProvider = null!;

    public void StartAutoRunUseCases()
    {
        foreach (var useCase in _useCaseProvider.CreateAutoRunUseCases())
        {
            OVL.Info($"Starting autoStartUseCase: {useCase.GetType().FullName}");
            Async.Run(async () =>
            {
                using (useCase) await Async.WaitFor(useCase.Run());
            });
        }
    }
}
