using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.Service.SpecificProviders.SKUConfiguration.UseCases;

namespace Orvane.Legacy.Pelmora.Base.RemoteContent.Configuration;

public readonly record struct ZipFilePathConfig(ContentFormatType ContentFormat) : IConfig;
