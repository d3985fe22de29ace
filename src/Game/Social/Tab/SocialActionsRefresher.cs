namespace Orvane.Social;

/// <summary>Holds the actions of the feed, one for each tile, in the order in which they are shown.</summary>
public sealed class SocialActionsRefresher : OrvaneObject
{
    private const float SecondsBetweenDismissals = 0.1f;

    [AutoDispose] private readonly ISocialActionsSpawner _spawner;
    [AutoDispose] private readonly List<ISocialActionUseCase> _socialActionUseCases = [];

    public SocialActionsRefresher() => _spawner = CreateUseCase<ISocialActionsSpawner>();

    /// <summary>The live list.</summary>
    public IReadOnlyList<ISocialActionUseCase> SocialActionUseCases => _socialActionUseCases;

    /// <summary>A dialog of one of the tiles is open, and would close with it.</summary>
    public bool IsBusy => _socialActionUseCases.Exists(static action => action.IsBusy);

    /// <summary>Makes all tiles anew, but for that of the protected message, which stays at the top.</summary>
    public void RefreshSocialActions(ISocialFriendsScreenController screen, IParentingController parenting, string? protectedNotificationId)
    {
        var keptId = DisposeOldActionsExceptProtected(protectedNotificationId) ? protectedNotificationId : null;
        using var picker = CreateUseCase<ISocialActionsPicker>();
        foreach (var action in picker.ChooseActions())
            if (_spawner.SpawnSocialAction(screen.ActionsParent, parenting, action).TryGetValue(out var spawned))
                TryRegisterSpawnedAction(spawned, screen, keptId);

        screen.RefreshSocialActions(_socialActionUseCases.Select(action => action.Component).OfType<ISocialActionComponent>());
    }

    public void DismissAllActions() => Async.Run(DismissOneByOne);

    private static bool IsProtectedAction(ISocialActionUseCase action, string? protectedId) =>
        protectedId is not null && action.MessageId.GetValueOrDefault() == protectedId;

    /// <summary>Tells whether one has stayed.</summary>
    private bool DisposeOldActionsExceptProtected(string? protectedId)
    {
        var kept = _socialActionUseCases.FindLast(action => IsProtectedAction(action, protectedId));
        var old = _socialActionUseCases.FindAll(action => action != kept);
        _socialActionUseCases.RemoveAll(action => action != kept);
        foreach (var action in old) action.Dispose();
        return kept is not null;
    }

    private void TryRegisterSpawnedAction(ISocialActionUseCase action, ISocialFriendsScreenController screen, string? keptId)
    {
        if (IsProtectedAction(action, keptId))
        {
            action.Dispose();
            return;
        }

        _socialActionUseCases.Add(action);
        action.OnActionResolved += CreateHandler(() =>
        {
            _socialActionUseCases.Remove(action);
            if (action.Component is { } tile) screen.RemoveActionComponent(tile);
            action.Dispose();
        });
    }

    private async Task DismissOneByOne()
    {
        while (_socialActionUseCases is [var first, ..])
        {
            first.DismissAction();
            await Async.Delay(SecondsBetweenDismissals);
        }
    }
}
