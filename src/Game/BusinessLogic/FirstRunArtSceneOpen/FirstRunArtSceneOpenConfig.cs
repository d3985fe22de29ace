namespace Orvane.BusinessLogic;

/// <param name="ArtToOpen">None: any art.</param>
public readonly record struct FirstRunArtSceneOpenConfig(bool ShouldOpenArtScene, string? ArtToOpen) : IConfig;
