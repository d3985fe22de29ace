namespace Orvane.Content;

public readonly record struct ArtPreviewConfig(float TintFactorValue) : IConfig
{
    public const int SECONDS_BEFORE_SHOWING_NO_CONNECTION = 5;
}
