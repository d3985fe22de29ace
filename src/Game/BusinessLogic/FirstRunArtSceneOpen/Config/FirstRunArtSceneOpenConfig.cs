using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.BusinessLogic.FirstRunArtSceneOpen.Config;

/// <param name="ArtToOpen">None: any art.</param>
public readonly record struct FirstRunArtSceneOpenConfig(bool ShouldOpenArtScene, string? ArtToOpen) : IConfig;
