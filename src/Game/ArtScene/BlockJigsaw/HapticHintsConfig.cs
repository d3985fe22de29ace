namespace Orvane.ArtScene;

/// <param name="HapticFeedbackBeforeDroppingPiece">A pulse tells that a piece is about to drop into place.</param>
public sealed record HapticHintsConfig(bool HapticFeedbackBeforeDroppingPiece) : IConfig;
