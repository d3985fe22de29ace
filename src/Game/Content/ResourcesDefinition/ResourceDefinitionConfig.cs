namespace Orvane.Content;

/// <param name="IsAddingNewContent">Content is read from the application's own resources instead of the data folder.</param>
public readonly record struct ResourceDefinitionConfig(bool IsAddingNewContent) : IConfig;
