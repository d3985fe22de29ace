/*
 * Carries the id of one collection as an immutable configuration value.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.CoreBusinessLogic.CallToAction.Config;

public readonly record struct FbGroupCollectionConfig(string CollectionID) : IConfig;
