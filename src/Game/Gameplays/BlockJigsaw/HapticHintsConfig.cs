using Orvane.Configuration;

namespace Orvane.Gameplays;

/// <param name="HapticFeedbackBeforeDroppingPiece">A pulse tells that a piece is about to drop into place.</param>
public sealed record HapticHintsConfig(bool HapticFeedbackBeforeDroppingPiece) : IConfig;
