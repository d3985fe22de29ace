using Orvane.Engine.Json;

namespace Orvane.Commons;

/// <summary>A record that is stored as JSON. It needs a constructor without arguments: reading fills a fresh one.</summary>
public interface IJSONParseable<T>
{
    /// <summary>The record as JSON.</summary>
    JsonNode Parse();

    /// <summary>The record that the text describes.</summary>
    T FillWithParsedData(string jsonData);
}

/// <summary>What <see cref="IJSONParseable{T}"/> was for the older form of JSON.</summary>
public interface Deprecated_IJSONSerializable<T>
{
    LegacyJsonNode Serialize();
    T FillWithDeserializedData(string jsonData);
}
