using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.PersistentFileStorage.Config;

public readonly record struct PersistenceConfig(string PersistenceEncryptionKey) : IConfig;
