using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Mvc;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend;

/// <summary>Profiles, friends and their messages. What can never succeed is refused with 400, for the games repeat most other failures.</summary>
internal sealed partial class SocialEndpoint : IEndpoint
{
    private const string Root = "/api/v1/social/";
    private const int LargestRequest = 4 << 10;
    private const int LongestId = 128;
    private const int MostFriends = 1000;

    private LocalBackendOptions options = null!;

    [GeneratedRegex(@"\A[A-Za-z0-9 _-]{3,16}\z")] private static partial Regex Name { get; }

    [GeneratedRegex(@"\Aavatar_([0-9]|1[0-5])\z")] private static partial Regex Avatar { get; }

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        this.options = options;
        options.Database.Declare(SocialBook.Tables);
        options.Database.Declare(Residents.Tables);

        app.MapGet(Root + "get_profile_data", (HttpRequest request) => Admit(request, GetProfile));
        app.MapGet(Root + "get_public_profile_data/{id}", (HttpRequest request, string id) =>
            Admit(request, call => call.Book.Find(id) is { } profile ? Answer(Describe(profile)) : Results.NotFound()));
        app.MapGet(Root + "messages/list/{count}", (HttpRequest request, int count) => Admit(request, call => ListMessages(call, count)));
        MapPost(app, Root + "change_player_name", ChangeName);
        MapPost(app, Root + "change_player_avatar", ChangeAvatar);
        MapPost(app, Root + "add_friend", AddFriend);
        MapPost(app, Root + "remove_friend", RemoveFriend);
        MapPost(app, Root + "messages/send", Send);
        MapPost(app, "/api/v1/player_collections/get_friends_without_collection", ListFriendsWithoutCollection);
    }

    private static IResult GetProfile(Call call)
    {
        call.Residents.CatchUp();
        var profile = call.Book.Find(call.Player)!;
        return Answer(new JsonObject
        {
            ["multimeta_player_id"] = profile.Id,
            ["player_name"] = profile.Name,
            ["player_avatar"] = profile.Avatar,
            ["version_id"] = profile.Version,
            ["messages_count"] = profile.MessageCount,
            ["friends"] = call.Book.FriendsOf(call.Player).Select(friend => new JsonObject
            {
                ["multimeta_player_id"] = friend.Profile.Id,
                ["player_name"] = friend.Profile.Name,
                ["player_avatar"] = friend.Profile.Avatar,
                ["relationship_strength"] = friend.Strength,
                ["last_active_at"] = friend.Profile.LastActive,
            }).ToJson(),
            ["suggested_friend"] = call.Book.Find(call.Residents.Suggest()) is { } suggested ? Describe(suggested) : null,
        });
    }

    private static IResult ChangeName(Call call, Body body)
    {
        if (body.NewName is not { } name || !Name.IsMatch(name) || name.Trim().Length < 3) return Refuse("A name has 3 to 16 letters, digits, spaces, - or _");

        call.Book.Change(call.Player, name: name);
        return Answer(new JsonObject());
    }

    private static IResult ChangeAvatar(Call call, Body body)
    {
        if (body.NewAvatar is not { } avatar || !Avatar.IsMatch(avatar)) return Refuse("There is no such avatar");

        call.Book.Change(call.Player, avatar: avatar);
        return Answer(new JsonObject());
    }

    private static IResult AddFriend(Call call, Body body)
    {
        if (FindOther(call, body.MultimetaFriendId) is not { } friend) return Refuse("There is no such other player");
        if (call.Book.FriendsOf(call.Player).Count >= MostFriends) return Refuse("Too many friends");

        if (call.Book.AddFriend(call.Player, friend)) call.Residents.OnAdded(friend);
        return Answer(new JsonObject());
    }

    private static IResult RemoveFriend(Call call, Body body)
    {
        if (body.MultimetaFriendId is not { } friend) return Refuse("The friend is missing");

        call.Book.RemoveFriend(call.Player, friend);
        call.Residents.OnRemoved(friend);
        return Answer(new JsonObject());
    }

    // No friendship is asked for: the message that announces one may overtake it, and an id is known only to whom it was given.
    private static IResult Send(Call call, Body body)
    {
        if (FindOther(call, body.ReceiverId) is not { } receiver) return Refuse("There is no such other player");
        if (!SocialLetter.IsType(body.MessageType)) return Refuse("There is no such type of message");

        var letter = new SocialLetter(call.Player, receiver, call.Game, body.MessageType!, body.Payload?.Data ?? "", body.Payload?.CategoryId ?? "");
        if ((letter.Type != SocialLetter.FriendAdded && letter.Data.Length > LongestId) || letter.Collection.Length > LongestId)
            return Refuse("The message is too long");

        call.Book.Deliver(letter);
        call.Residents.OnMessage(letter);
        return Answer(new JsonObject());
    }

    private static IResult ListMessages(Call call, int count) => count < 0 ? Refuse("The count is negative") : Answer(new JsonObject
    {
        ["messages"] = call.Book.NewestMessages(call.Player, call.Game, count).Select(message => new JsonObject
        {
            ["id"] = message.Number,
            ["sender_id"] = message.Letter.Sender,
            ["receiver_id"] = message.Letter.Receiver,
            ["message_type"] = message.Letter.Type,
            ["payload"] = new JsonObject { ["data"] = message.Letter.Data, ["category_id"] = message.Letter.Collection },
        }).ToJson(),
    });

    private static IResult ListFriendsWithoutCollection(Call call, Body body) => body.CollectionName is not { } collection
        ? Refuse("The collection is missing")
        : Answer(new JsonObject
        {
            ["friends_without_collection"] = call.Book.FriendsOf(call.Player)
                .Select(friend => friend.Profile.Id).Where(friend => !call.Book.HasCollection(friend, call.Game, collection)).ToJson(),
        });

    private static string? FindOther(Call call, string? id) => id == call.Player ? null : call.Book.Find(id)?.Id;

    private static JsonObject Describe(SocialProfile profile) => new JsonObject { ["multimeta_player_id"] = profile.Id, ["player_name"] = profile.Name, ["player_avatar"] = profile.Avatar };

    private static IResult Answer(JsonObject body) => Results.Json(body);

    private static IResult Refuse(string detail) => Results.Json(new JsonObject { ["detail"] = detail }, statusCode: StatusCodes.Status400BadRequest);

    private void MapPost(WebApplication app, string route, Func<Call, Body, IResult> answer) => app.MapPost(route, async (HttpRequest request) =>
    {
        Body? body;
        try
        {
            body = await JsonSerializer.DeserializeAsync(request.Body, SnakeBodies.Default.SocialBody);
        }
        catch (Exception error) when (error is JsonException or BadHttpRequestException)
        {
            body = null;
        }

        return Admit(request, call => body is null ? Refuse("The request cannot be read") : answer(call, body));
    }).WithMetadata(new RequestSizeLimitAttribute(LargestRequest));

    /// <summary>Who is asking follows from the credential alone.</summary>
    private IResult Admit(HttpRequest request, Func<Call, IResult> answer)
    {
        var (player, game) = (request.Headers["player-id"].ToString(), request.Headers["game-id"].ToString());
        if (!request.Bears(options.Keys["SOCIAL_API_KEY"]) || !options.IsPlayer(player, request.Headers["player-credential"])) return Results.Unauthorized();
        if (game.Length is 0 or > LongestId) return Refuse("The game is missing");

        return options.Database.Transact(transaction =>
        {
            var book = new SocialBook(transaction, options.Clock());
            book.Enter(player);
            return answer(new Call(book, new Residents(book, player, game, options.HasEverythingOn), player, game));
        });
    }

    private sealed record Call(SocialBook Book, Residents Residents, string Player, string Game);

    internal sealed record Body(
        string? NewName, string? NewAvatar, string? MultimetaFriendId, string? ReceiverId, string? MessageType, Payload? Payload, string? CollectionName);

    internal sealed record Payload(string? Data, string? CategoryId);
}
