/*
 * Shows the player's id, credentials, save version and the last answers of the cloud, and offers
 * buttons to load, save and unbind. OnStart subscribes to the services and then fills the labels
 * once by hand; later events refresh them. The credential being shown is not stored as an index:
 * it is found again from the text of the type label, so that label is part of the page's state.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>The page of the player's account and of our own cloud.</summary>
public sealed class DebugConsoleOrvaneCloudTab : OrvaneSceneObject
{
    [Field] private Text playerIdText = null!;
    [Field] private Text credentialTypeText = null!;
    [Field] private Text credentialIdText = null!;
    [Field] private Text currentSaveVersionText = null!;
    [Field] private Text lastCloudLoadResponseText = null!;
    [Field] private Text lastCloudSaveResponseText = null!;
    [Inject] private readonly IPlayerAccountProvider _playerAccountProvider = null!;
    [Inject] private readonly IPlayerCredentialsProvider _playerCredentialsProvider = null!;
    [Inject] private readonly IPlayerCredentialsBinder _playerCredentialsBinder = null!;
    [Inject] private readonly IPlayerCredentialsResetter _playerCredentialsResetter = null!;
    [Inject] private readonly IOrvaneCloudStrategyDebug _cloudStrategyDebug = null!;
    [Inject] private readonly ICloudManager _cloudManager = null!;

    private List<CredentialWithType> _credentials = [];

    /// <summary>
    /// Gives -1 when the label matches no credential, as before the first one is shown. Callers
    /// rely on this: Math.Max turns it into 0, and adding 1 also gives 0.
    /// </summary>
    private int ShownCredential => _credentials.FindIndex(credential => credential.Type.ToString() == credentialTypeText.Content);

    public void OnPlayerAccountChanged() => playerIdText.Content = "Player ID:\n" + _playerAccountProvider.PlayerId.Id;

    public void OnPlayerCredentialsChanged()
    {
        _credentials = _playerCredentialsProvider.GetPlayerCredentials();
        // The label still holds the type shown before, so a changed list stays on that type if it
        // is still there, and otherwise goes to the first.
        ShowCredential(Math.Max(0, ShownCredential));
    }

    public void UpdateCurrentSaveVersion() => currentSaveVersionText.Content = "Save version: " + _cloudStrategyDebug.CurrentSaveVersion;

    public void ChangeCredentialType() => ShowCredential(ShownCredential + 1);

    public void ForceLoadCloud() => _cloudManager.Load();

    public void ForceSaveCloud() => Async.Run(() => Async.WaitFor(_cloudManager.Save()));

    public void DeleteCloudBindings() => Async.Run(async () =>
    {
        // Each pass asks the server anew, unbinds the first id and compares counts, so a refused
        // unbinding cannot keep the loop going at the same count. With counts 3, 2, 2 it unbinds
        // twice and returns on the third pass.
        for (var previousCount = 0; ;)
        {
            var bound = await Async.WaitFor(_playerCredentialsBinder.GetPlayerIds(_credentials));
            if (bound.Count == 0 || bound.Count == previousCount) return;

            previousCount = bound.Count;
            var player = bound[0].AuthorizationId;
            var isUnbound = await Async.WaitFor(_playerCredentialsResetter.UnbindPlayerIds(_credentials, player));
            OVL.Info($"Ids count: {bound.Count} current removing id: {player.Id}, unbind with success: {isUnbound}");
        }
    });

    protected override void OnStart()
    {
        _playerAccountProvider.OnPlayerAccountChanged += CreateHandler(OnPlayerAccountChanged);
        _playerCredentialsProvider.OnPlayerCredentialsChanged += CreateHandler(OnPlayerCredentialsChanged);
        _cloudManager.OnCloudLoaded += CreateHandler(UpdateCurrentSaveVersion);
        _cloudStrategyDebug.OnLoadResult += CreateHandler<string>(answer => lastCloudLoadResponseText.Content = answer);
        _cloudStrategyDebug.OnSaveResult += CreateHandler<string>(answer =>
        {
            lastCloudSaveResponseText.Content = answer;
            // A load refreshes the version through OnCloudLoaded; after a save it is read again
            // here.
            UpdateCurrentSaveVersion();
        });
        OnPlayerAccountChanged();
        OnPlayerCredentialsChanged();
        UpdateCurrentSaveVersion();
    }

    private void ShowCredential(int place)
    {
        // With no credentials the remainder below would divide by zero, so the labels keep their
        // old text.
        if (_credentials.Count == 0) return;

        // The remainder wraps the step past the end: with 3 credentials and the last one shown,
        // place is 3 and 3 % 3 gives the first.
        var credential = _credentials[place % _credentials.Count];
        (credentialTypeText.Content, credentialIdText.Content) = (credential.Type.ToString(), credential.Id);
    }
}
