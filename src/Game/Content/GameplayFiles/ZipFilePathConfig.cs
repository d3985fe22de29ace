using Orvane.Configuration;

namespace Orvane.Content;

public readonly record struct ZipFilePathConfig(ContentFormatType ContentFormat) : IConfig;
