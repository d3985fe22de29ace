/*
 * Saves the player's record in one named snapshot of the games service and loads it back. The
 * constructor may start a sign-in; ProcessAuthentication stores its result, which
 * InitializeAndAuthenticate passes on and Load requires. Save and Decode mirror each other through
 * the helper at the end, so a change to one needs the same change in the other. Results come
 * through callbacks, and the last outcomes are noted in NativeCloudManagementData.
 */
using System.Text;
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Keeps the player's record in a snapshot of the games service, as the text of its Base64.</summary>
public sealed class AndroidGooglePlayGamesNativeCloudAdapter : OrvaneObject, INativeCloud
{
    /// <summary>
    /// Saving and loading must use the same count, and snapshots already stored depend on it.
    /// </summary>
    private const int NUMBER_OF_ENCODING_ITERATIONS = 2;
    private const string DEFAULT_SNAPSHOT_NAME = "SaveGame";
    private const string Unreadable = "Could not read saved game data";

    [Inject] private readonly CloudConfig _config;
    [Inject] private readonly IGamesService _gamesService = null!;
    private readonly AndroidPluginNativeCloudAdapterHelper _helper = new();
    private OnInitializationAndAuthenticationEndedDelegate? _onInitializationAndAuthenticationEnded;
    private bool _isSigningIn;
    private bool _wasAuthenticated;
    private Optional<string> _userId = new();

    public AndroidGooglePlayGamesNativeCloudAdapter()
    {
        // Set before the request, so that InitializeAndAuthenticate knows whether a result is
        // still to come. With automatic login off, this class asks for no sign-in, and the stored
        // result stays false.
        _isSigningIn = _config.IsNativeAutoLoginEnabled;
        if (_isSigningIn) _gamesService.Authenticate(ProcessAuthentication);
    }

    private static NativeCloudManagementData DebugData => NativeCloudManagementData.Instance!;

    public void InitializeAndAuthenticate(OnInitializationAndAuthenticationEndedDelegate onEnded)
    {
        OVL.Info("Waiting for the sign-in of the games service.");
        // During a sign-in the callback waits for ProcessAuthentication; otherwise it runs at
        // once, within this call, with the stored result.
        if (_isSigningIn) _onInitializationAndAuthenticationEnded = onEnded;
        else onEnded(_wasAuthenticated);
    }

    public void Load(OnLoadingEndedDelegate onEnded)
    {
        OVL.Info("Loading the saved game.");
        if (!_wasAuthenticated)
        {
            InfoAboutLoadingFailed(onEnded, "User is not authenticated");
            return;
        }

        _gamesService.OpenWithAutomaticConflictResolution(DEFAULT_SNAPSHOT_NAME, snapshot =>
        {
            // The two stages can fail separately: the snapshot may not open, or it may open and
            // give no bytes, which Decode handles.
            if (snapshot is null) InfoAboutLoadingFailed(onEnded, Unreadable);
            else snapshot.Read(bytes => Decode(bytes, onEnded));
        });
    }

    public void Save(string data, OnSavingEndedDelegate onEnded)
    {
        OVL.Info("Saving the game.");
        // The switch is checked before the snapshot is opened, so a disabled save leaves the
        // stored game untouched.
        if (!DebugData.IsCloudSaveEnabled)
        {
            onEnded(false);
            return;
        }

        _gamesService.OpenWithAutomaticConflictResolution(DEFAULT_SNAPSHOT_NAME, snapshot =>
        {
            if (snapshot is null)
            {
                OVL.Error("Failed to open save slot");
                onEnded(false);
                return;
            }

            // Encoding twice and decoding once leaves the bytes of a single Base64 text. "Hi"
            // becomes "SGk=", then "U0drPQ=="; the bytes stored are those of "SGk=".
            var bytes = Convert.FromBase64String(_helper.MultipleBase64Encode(data, NUMBER_OF_ENCODING_ITERATIONS));
            snapshot.Commit(bytes, "Saved at " + GameTime.UtcNow.ToLocalTime(), wasSaved =>
            {
                if (wasSaved) OVL.Info("Game successfully saved!");
                else OVL.Error("Failed to save game");
                // Noted before the callback, which can therefore already read it.
                DebugData.LastSavedInfo = $"sizeInKB: {bytes.GetSizeInKB()}  wasSaved: {wasSaved}";
                onEnded(wasSaved);
            });
        });
    }

    /// <summary>
    /// Null until a sign-in has succeeded; asking earlier only leaves a log entry.
    /// </summary>
    public string? GetUserToken()
    {
        if (!_userId.HasValue) OVL.Info("UserId is not set");
        return _userId.GetValueOrDefault();
    }

    private void ProcessAuthentication(SignInStatus status)
    {
        (_isSigningIn, _wasAuthenticated) = (false, status == SignInStatus.Success);
        // Stored only on success, so a failed sign-in leaves the token null.
        if (_wasAuthenticated) _userId = new(_gamesService.UserId);
        // The id serves as a credential.
        OVL.Info(_wasAuthenticated ? $"Signed in successfully! UserId: {_gamesService.UserId.Length} characters" : $"Sign in failed! Status: {status}");
        // Null if nobody has asked yet; a later InitializeAndAuthenticate then answers from the
        // stored result.
        _onInitializationAndAuthenticationEnded?.Invoke(_wasAuthenticated);
    }

    private void Decode(byte[]? bytes, OnLoadingEndedDelegate onEnded)
    {
        // The bytes must themselves be Base64 text, or the second decoding round would throw. An
        // empty array passes and loads as an empty record.
        if (bytes is null || !System.Buffers.Text.Base64.IsValid(bytes))
        {
            InfoAboutLoadingFailed(onEnded, Unreadable);
            return;
        }

        // Restores the outer layer that Save took off, so that both rounds can run: the bytes of
        // "SGk=" become "U0drPQ==", then "SGk=", then "Hi".
        var source = Convert.ToBase64String(bytes);
        var data = _helper.MultipleBase64Decode(source, NUMBER_OF_ENCODING_ITERATIONS);
        // Only lengths are logged, which keeps the record itself out of the log.
        OVL.Debug($"Decoding loaded snapshot: sourceData: {source.Length} characters");
        OVL.Debug($"Decoding loaded snapshot: decodedData: {data.Length} characters");
        DebugData.LastLoadedInfo = $"Success - sizeInKB: {bytes.GetSizeInKB()}";
        onEnded(true, new CloudDataToMerge(data, wasUpToDate: false), "");
    }

    private void InfoAboutLoadingFailed(OnLoadingEndedDelegate onEnded, string message)
    {
        OVL.Error(message);
        onEnded(false, null, message);
        DebugData.LastLoadedInfo = "Error: " + message;
    }
}

public sealed class AndroidPluginNativeCloudAdapterHelper
{
    public string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// NUL characters are removed in each round, so a text that contains them comes back without
    /// them.
    /// </summary>
    public string Base64Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text)).Replace("\0", "");

    /// <summary>
    /// Adds one layer for each step of the recursion; a count of 0 or less returns the text as it
    /// is.
    /// </summary>
    public string MultipleBase64Encode(string text, int count) => count > 0 ? MultipleBase64Encode(Base64Encode(text), count - 1) : text;

    public string MultipleBase64Decode(string text, int count) => count > 0 ? MultipleBase64Decode(Base64Decode(text), count - 1) : text;
}
