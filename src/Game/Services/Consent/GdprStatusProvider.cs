/*
 * Holds one flag, false at the start, that says whether the consent question is settled. The
 * service offers the same object under both interfaces, so a change made through the updater
 * releases those who wait through the provider.
 */
namespace Orvane.Services;

public interface IGdprStatusUpdater
{
    void ChangeGdprStatus(bool successfullyClosed);
}

/// <summary>Whether the question of consent has been settled in this run.</summary>
public sealed class GdprStatusProvider : OrvaneObject, IGdprStatusProvider, IGdprStatusUpdater
{
    private bool isFinished;

    public Task WaitForGdprSuccess() => Async.WaitUntil(IsGdprFinished);

    public bool IsGdprFinished() => isFinished;

    /// <summary>
    /// False sets the flag back, so later waits hold again.
    /// </summary>
    public void ChangeGdprStatus(bool successfullyClosed) => isFinished = successfullyClosed;
}

[AutoRegister]
public sealed class GdprStatusProviderService : OrvaneService<GdprStatusProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IGdprStatusProvider), typeof(IGdprStatusUpdater)];

    protected override void OnStart() => Service = new GdprStatusProvider();
}
