namespace Orvane.ArtScene;

/// <summary>What a gameplay is told about the art that it is to build.</summary>
/// <param name="ArtID">The art.</param>
/// <param name="ContentPath">The folder of its downloaded files.</param>
/// <param name="OpenedArtProgressInfo">How far it was when it was opened, and where its progress is kept.</param>
/// <param name="SessionInfo">Named facts of the session: "UserID" and "AppID".</param>
/// <param name="BehavioursProvider">Switches of the gameplay; none for gameplays without any.</param>
/// <param name="ShouldRunTutorial">Whether the player is to be shown how to play.</param>
public sealed record BuildInfo(
    string ArtID,
    string ContentPath,
    IOpenedArtProgressInfo OpenedArtProgressInfo,
    ISessionInfo SessionInfo,
    IBehavioursProvider? BehavioursProvider,
    bool ShouldRunTutorial);
