using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct PersistenceConfig(string PersistenceEncryptionKey) : IConfig;
