using System.Collections;
using System.Reflection;
using System.Text.Json;
using Orvane.Engine;

namespace Orvane.BuildAssets;

/// <summary>Writes data assets in the form in which the engine reads them.</summary>
internal static class AssetWriter
{
    public static void Write(string folder, string name, DataAsset asset)
    {
        Directory.CreateDirectory(folder);
        using var file = File.Create(Path.Combine(folder, name + ".json"));
        using var json = new Utf8JsonWriter(file, new JsonWriterOptions { Indented = true });
        WriteObject(json, asset, asset.GetType().Name);
    }

    private static void WriteObject(Utf8JsonWriter json, object value, string? type = null)
    {
        json.WriteStartObject();
        if (type is not null) json.WriteString("type", type);
        foreach (var field in value.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            if (!field.IsDefined(typeof(FieldAttribute))) continue;

            json.WritePropertyName(field.Name);
            WriteValue(json, field.GetValue(value)!);
        }

        json.WriteEndObject();
    }

    private static void WriteValue(Utf8JsonWriter json, object value)
    {
        if (value is string text) json.WriteStringValue(text);
        else if (value is IEnumerable items)
        {
            json.WriteStartArray();
            foreach (var item in items) WriteValue(json, item);
            json.WriteEndArray();
        }
        else WriteObject(json, value);
    }
}
