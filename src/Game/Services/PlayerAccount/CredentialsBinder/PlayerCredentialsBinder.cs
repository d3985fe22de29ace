/*
 * Offers the operations on bindings between credentials and players: look up, create, bind, test
 * for refusal and unbind. The service starts with either the editor's file or the backend, and
 * both serve the two interfaces. The backend version keeps no bindings itself; each call creates
 * one request object, lets it do the work and disposes it once the answer is there.
 */
namespace Orvane.Services;

/// <summary>The backend's knowledge of which credentials belong to which player.</summary>
public interface IPlayerCredentialsBinder
{
    /// <summary>Waits as long as it takes for an answer.</summary>
    Task<List<PlayerCredentialAssociation>> GetPlayerIds(List<CredentialWithType> credentials);

    /// <summary>
    /// With the backend this throws if the request fails or the answer names no player, so a
    /// returned player has an id.
    /// </summary>
    Task<PlayerAuthorizationId> CreatePlayer(List<CredentialWithType> credentials);

    /// <summary>
    /// False covers every unsuccessful answer, so it does not tell a refusal from a lost
    /// connection; IsRefused does.
    /// </summary>
    Task<bool> UpdatePlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player);

    /// <summary>Whether the backend says that this is none of its players. No answer is no refusal.</summary>
    Task<bool> IsRefused(PlayerAuthorizationId player);
}

/// <summary>Lets a developer begin again as a stranger.</summary>
public interface IPlayerCredentialsResetter
{
    Task<bool> UnbindPlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player);
}

[AutoRegister]
public class PlayerCredentialsBinderService : OrvaneService<IPlayerCredentialsBinder>
{
    public override Type[] Interfaces { get; } = [typeof(IPlayerCredentialsBinder), typeof(IPlayerCredentialsResetter)];

    protected override void OnStart() =>
        Service = GetConfig<CredentialsBinderConfig>().UseEditorConfig ? new PlayerCredentialsBinderEditor() : new PlayerCredentialsBinder();
}

/// <inheritdoc cref="IPlayerCredentialsBinder"/>
public class PlayerCredentialsBinder : OrvaneObject, IPlayerCredentialsBinder, IPlayerCredentialsResetter
{
    public Task<List<PlayerCredentialAssociation>> GetPlayerIds(List<CredentialWithType> credentials) =>
        Ask((GetPlayerIdsRequest request) => request.GetPlayerIds(credentials));

    public Task<PlayerAuthorizationId> CreatePlayer(List<CredentialWithType> credentials) =>
        Ask((CreatePlayerRequest request) => request.CreatePlayer(credentials));

    public Task<bool> UpdatePlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player) =>
        Ask((UpdatePlayerIdsRequest request) => request.UpdatePlayerIds(credentials, player));

    /// <summary>
    /// Uses the binding request, because a refusal is recognised by that endpoint's response to an
    /// empty list.
    /// </summary>
    public Task<bool> IsRefused(PlayerAuthorizationId player) => Ask((UpdatePlayerIdsRequest request) => request.IsRefused(player));

    public Task<bool> UnbindPlayerIds(List<CredentialWithType> credentials, PlayerAuthorizationId player)
    {
        // Runs before the request is sent, so it has taken effect even if the backend then fails
        // to unbind.
        PlayerOfDevice.Forget();
        return Ask((UnbindPlayerIdRequest request) => request.UnbindPlayerIds(credentials, player));
    }

    /// <summary>
    /// The explicit parameter type in each caller's lambda selects the request class.
    /// </summary>
    private async Task<T> Ask<TRequest, T>(Func<TRequest, Task<T>> operation) where TRequest : CredentialBinderRequest, new()
    {
        using var request = UsingObjectScope(() => new TRequest());
        // The await must stay inside this method: returning the task directly would dispose the
        // request at once and end its wait for the answer.
        return await Async.WaitFor(operation(request));
    }
}
