using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Game.Tests.Configuration;

/// <summary>Configuration records as texts, so that a test can compare many of them at once.</summary>
internal static class RecordText
{
    private static readonly JsonSerializerOptions Format = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter(), new AssetName(), new Tree() },
    };

    public static string Describe(this Configurator configurator, Type type)
    {
        IConfig? record = configurator.CreateConfig(type);
        return record is null ? "none" : JsonSerializer.Serialize(record, type, Format);
    }

    private sealed class Tree : JsonConverter<JsonNode>
    {
        public override JsonNode Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, JsonNode value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }

    private sealed class AssetName : JsonConverter<EngineObject>
    {
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(EngineObject));

        public override EngineObject Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, EngineObject value, JsonSerializerOptions options) => writer.WriteStringValue(value.Name);
    }
}
