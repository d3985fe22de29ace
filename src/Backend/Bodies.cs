using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Orvane.Backend;

/// <summary>What requests bring and answers hold. The build writes the code that reads and writes these; answers are made as <see cref="JsonObject"/>.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true)]
[JsonSerializable(typeof(JsonObject))]
[JsonSerializable(typeof(JsonArray))]
[JsonSerializable(typeof(Dictionary<string, string?>))]
[JsonSerializable(typeof(Dictionary<string, RouteTrouble>))]
[JsonSerializable(typeof(AttributionEndpoint.Upload))]
[JsonSerializable(typeof(CloudEndpoint.Body), TypeInfoPropertyName = "CloudBody")]
[JsonSerializable(typeof(CloudVersionEndpoint.Body), TypeInfoPropertyName = "CloudVersionBody")]
[JsonSerializable(typeof(GiftsEndpoint.Question))]
[JsonSerializable(typeof(OlderCloudsEndpoint.Body), TypeInfoPropertyName = "OlderCloudsBody")]
[JsonSerializable(typeof(PlayerAccountEndpoint.Body), TypeInfoPropertyName = "PlayerAccountBody")]
[JsonSerializable(typeof(PushMessages.Announcement))]
[JsonSerializable(typeof(SignInEndpoint.Choice))]
internal sealed partial class Bodies : JsonSerializerContext;

/// <summary>The same for services that write names_like_this.</summary>
[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(CouponEndpoint.Body), TypeInfoPropertyName = "CouponBody")]
[JsonSerializable(typeof(CouponEndpoint.Sample[]))]
[JsonSerializable(typeof(SocialEndpoint.Body), TypeInfoPropertyName = "SocialBody")]
internal sealed partial class SnakeBodies : JsonSerializerContext;
