namespace Orvane.MultiMetaGame;

/// <inheritdoc cref="IMultiMetaInstallBonusGranter"/>
[AutoRegisterUseCase]
public sealed class MultiMetaInstallBonusGranter : OrvaneUseCase, IMultiMetaInstallBonusGranter
{
    [Inject] private readonly IMultiMetaGame multiMetaGame = null!;
    [AutoDispose] private readonly IInstallBonusApiCalls apiCalls;
    private readonly PrefsValue<bool> wasGranted = new("MultiMetaInstallBonus", false);
    private readonly PrefsValue<bool> isDue = new("MultiMetaInstallBonus_isDue", false);
    private readonly PrefsValue<bool> isReportPending = new("FailedToSendInstallBonusClaimInfo", false);

    public MultiMetaInstallBonusGranter() => apiCalls = CreateUseCase<IInstallBonusApiCalls>();

    public OrvaneEventSource<int, int> OnInstallBonusGranted { get; set; } = new();
    public OrvaneEventSource OnBonusMarkedAsClaimed { get; set; } = new();

    public void TryGrantInstallBonus(bool isNewUser)
    {
        // The first run may end before the player has said thank you.
        if (isNewUser) isDue.Value = true;
        if (isDue.Value && !wasGranted.Value) Async.Run(RunGrantingProcess);
        else if (wasGranted.Value && isReportPending.Value) Async.Run(MarkBonusAsClaimed);
    }

    private async Task RunGrantingProcess()
    {
        try
        {
            if (await WasClaimed())
            {
                isDue.Value = false;
                OVL.Info("Install bonus was already claimed - Skipped");
                return;
            }

            OVL.Info("Preparing to Grant Install Bonus");
            using var access = UsingObjectScope(CreateUseCase<IMultiMetaGameAccess>);
            // The first event tells of both ways in: by this game's own level, and by progress that the backend has shown.
            while (!access.IsMultiMetaGameAvailable() || !multiMetaGame.GetLevelingEvent().HasValue)
                await Async.WaitFor(multiMetaGame.OnLevelingEventRefreshedEvent);
            if (!wasGranted.Value) await TryGrantInstallBonus();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            OVL.Error(error);
        }
    }

    private async Task<bool> WasClaimed()
    {
        if (wasGranted.Value) return true;

        var wasClaimed = await Async.WaitFor(apiCalls.WasBonusClaimedRequest());
        OVL.Info($"Was install bonus claimed (api): {wasClaimed}");
        return wasClaimed;
    }

    private async Task TryGrantInstallBonus()
    {
        using var progression = UsingObjectScope(CreateUseCase<IMultiMetaGameProgressionInfo>);
        if (!progression.HasAnyProgress())
        {
            isDue.Value = false;
            OVL.Info("Granting Install Bonus - skipped no progress was detected");
            return;
        }

        OVL.Info("Granting Install Bonus");
        var level = multiMetaGame.CurrentLevel;
        var points = await Async.WaitFor(apiCalls.GetLotusToGrantRequest(level));
        using var pointsAdd = UsingObjectScope(CreateUseCase<IEventPointsAdd>);
        using var popup = UsingObjectScope(CreateUseCase<IGrantInstallBonusUseCase>);
        var lotusPosition = await Async.WaitFor(popup.Show(points));
        // Before the points: the engine stores them at once, and they must not be stored without this.
        wasGranted.Value = isReportPending.Value = true;
        pointsAdd.AddPointsWithAnimation(points, lotusPosition, useDelay: true);
        OnInstallBonusGranted.Invoke(points, level);
        _ = Async.Run(MarkBonusAsClaimed);
    }

    private async Task MarkBonusAsClaimed()
    {
        if (!await Async.WaitFor(apiCalls.MarkBonusAsClaimedRequest()))
        {
            OVL.Error("Failed to mark bonus as claimed");
            return;
        }

        OVL.Info("Marked bonus as claimed");
        isReportPending.Value = false;
        OnBonusMarkedAsClaimed.Invoke();
    }
}
