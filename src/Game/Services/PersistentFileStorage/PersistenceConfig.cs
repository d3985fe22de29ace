namespace Orvane.Services;

public readonly record struct PersistenceConfig(string PersistenceEncryptionKey) : IConfig;
