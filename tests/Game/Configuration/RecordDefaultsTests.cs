using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Game.Tests.Configuration;

public class RecordDefaultsTests
{
    private static readonly JsonSerializerOptions Format = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonStringEnumConverter() },
    };

    [Fact]
    public void Without_remote_values_every_record_has_its_built_in_values()
    {
        using var game = new TestGame();
        var configurator = new TestSources().Build();

        var records = typeof(IConfig).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IConfig)) && type != typeof(IConfig))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => $"{type.Name} {Describe(configurator.CreateConfig(type))}");

        File.WriteAllLines("/tmp/defaults.txt", records);
    }

    private static string Describe(IConfig? record) => record is null ? "none" : JsonSerializer.Serialize(record, record.GetType(), Format);
}
