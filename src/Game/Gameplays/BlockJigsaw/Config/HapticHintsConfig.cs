using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Gameplays.BlockJigsaw.Config;

/// <param name="HapticFeedbackBeforeDroppingPiece">A pulse tells that a piece is about to drop into place.</param>
public sealed record HapticHintsConfig(bool HapticFeedbackBeforeDroppingPiece) : IConfig;
