using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>How newer translations are read, and which ones the program has itself.</summary>
public class LocalizationDB : DataAsset
{
    [Field] public string aesKey = "";

    /// <summary>The table in the downloaded archive.</summary>
    [Field] public string csvName = "";

    /// <summary>The header of the answer that holds the table's tag.</summary>
    [Field] public string eTag = "";

    [Field] public string localETag { get; set; } = "";
}
