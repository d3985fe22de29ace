/*
 * Issues one-time codes and exchanges them for signed identity tokens. The first route stores a
 * digest of the code with the account's subject, the second removes that row and signs a token for
 * the subject, and the third publishes the public half of the signing key. Codes and key live in
 * the database, so a code can be exchanged after a restart or by another process on the same file.
 * SigningKey opens a transaction of its own and must be called outside any other.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Orvane.Backend;

/// <summary>
/// The provider of device accounts: gives a code for the account that was chosen on the phone's sheet, and for that code, once,
/// a signed token. An account is no more than its name, and has no password.
/// </summary>
internal sealed class SignInEndpoint : IEndpoint
{
    private const string Issuer = "https://accounts.orvanedale.example";
    private const string KeyName = "SIGN_IN";
    private const string RedirectPath = ":/oauth2redirect";

    private static readonly TimeSpan LifeOfCode = TimeSpan.FromMinutes(3);
    private static readonly TimeSpan LifeOfToken = TimeSpan.FromHours(1);

    public void Map(WebApplication app, LocalBackendOptions options)
    {
        options.Database.Declare("""
            CREATE TABLE IF NOT EXISTS sign_in_codes (code TEXT PRIMARY KEY, subject TEXT NOT NULL, until INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS sign_in_keys (id TEXT PRIMARY KEY, enciphered BLOB NOT NULL)
            """);

        app.MapPost("/sign-in", (Choice choice) =>
        {
            if (!choice.IsSound) return Results.BadRequest("A client id, a game's redirect link, a state and an account are needed.");

            // 24 bytes give 32 characters, all of them fit for a link, so the code needs no
            // escaping below, unlike the state.
            var code = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(24));
            options.Database.Transact(transaction =>
            {
                // Codes that nobody redeemed are cleared away here, whenever a new one is made.
                transaction.Execute("DELETE FROM sign_in_codes WHERE until < $1", options.Clock().Ticks);
                // Only the digest is stored, not the code itself. The account is trimmed and put
                // in upper case first, so " Ann " and "ann" lead to the same subject.
                transaction.Execute("INSERT INTO sign_in_codes VALUES ($1, $2, $3)", Digest(code, choice.ClientId, choice.RedirectUri),
                    options.Seal(KeyName, "account:" + choice.Account.Trim().ToUpperInvariant()), (options.Clock() + LifeOfCode).Ticks);
            });
            return Results.Json(new JsonObject { ["link"] = $"{choice.RedirectUri}?code={code}&state={Uri.EscapeDataString(choice.State)}" });
        });

        app.MapPost("/sign-in/token", async (HttpRequest request) =>
        {
            // "is var" matches anything and serves only to name the form. It is read only when the
            // content type is that of a form.
            if (!request.HasFormContentType || await request.ReadFormAsync() is var form && form["grant_type"] != "authorization_code")
                return Results.BadRequest(new JsonObject { ["error"] = "unsupported_grant_type" });

            var (client, now) = (form["client_id"].ToString(), options.Clock());
            // Checking and removing are one statement, so of two requests with the same code only
            // one gets a subject. A code made at 12:00 is good up to and including 12:03. A wrong
            // client or link gives another digest, finds no row and leaves the code usable.
            var subject = options.Database.Transact(transaction => transaction.Value<string>(
                "DELETE FROM sign_in_codes WHERE code = $1 AND until >= $2 RETURNING subject", Digest(form["code"], client, form["redirect_uri"]), now.Ticks));
            if (subject is null) return Results.BadRequest(new JsonObject { ["error"] = "invalid_grant" });

            // The client comes from the request, but the digest has matched, so it is the one that
            // the code was made for and can stand as the audience.
            var token = new JsonWebTokenHandler().CreateToken(new SecurityTokenDescriptor
            {
                Issuer = Issuer, Audience = client, Claims = new Dictionary<string, object> { ["sub"] = subject },
                IssuedAt = now, NotBefore = now, Expires = now + LifeOfToken,
                SigningCredentials = new SigningCredentials(SigningKey(options), SecurityAlgorithms.RsaSha256),
            });
            return Results.Json(new JsonObject { ["id_token"] = token });
        });

        app.MapGet("/sign-in/keys", () =>
        {
            var key = SigningKey(options);
            // Modulus and exponent are the public parts; the private ones, which the key object
            // also holds, must stay out of this answer.
            var (n, e) = (Base64Url.EncodeToString(key.Parameters.Modulus), Base64Url.EncodeToString(key.Parameters.Exponent));
            return Results.Json(new JsonObject { ["keys"] = new JsonArray(new JsonObject
            {
                ["kty"] = "RSA", ["use"] = "sig", ["alg"] = SecurityAlgorithms.RsaSha256, ["kid"] = key.KeyId, ["n"] = n, ["e"] = e,
            }) });
        });

        // A code is good only for the client and the link that it was made for.
        string Digest(string? code, string client, string? redirectUri) => options.Seal(KeyName, $"{code}\n{client}\n{redirectUri}");
    }

    /// <summary>Made when it is first needed, and kept under the backend's own key; with another one of those, another is made.</summary>
    private static RsaSecurityKey SigningKey(LocalBackendOptions options) => options.Database.Transact(transaction =>
    {
        var (id, password) = (options.Seal(KeyName, "signing key"), options.Keys[KeyName]);
        using var rsa = RSA.Create(2048);
        // Looking up and inserting share a transaction, so two processes that start together end
        // up with the same key.
        if (transaction.Value<byte[]>("SELECT enciphered FROM sign_in_keys WHERE id = $1", id) is { } kept)
        {
            // Replaces the new key pair of the RSA object with the kept one.
            rsa.ImportEncryptedPkcs8PrivateKey(password, kept, out _);
        }
        else
        {
            var protection = new PbeParameters(PbeEncryptionAlgorithm.Aes256Cbc, HashAlgorithmName.SHA256, iterationCount: 1000);
            transaction.Execute("INSERT INTO sign_in_keys VALUES ($1, $2)", id, rsa.ExportEncryptedPkcs8PrivateKey(password, protection));
        }

        // The parameters are copied out because the RSA object is disposed on return, while the
        // key is used after that.
        var parameters = rsa.ExportParameters(includePrivateParameters: true);
        // The id is derived from the modulus, so it is the same at each load, and a token's key id
        // matches the one in the published list.
        return new RsaSecurityKey(parameters) { KeyId = Base64Url.EncodeToString(SHA256.HashData(parameters.Modulus!)) };
    });

    internal sealed record Choice(
        [property: JsonPropertyName("client_id")] string ClientId, [property: JsonPropertyName("redirect_uri")] string RedirectUri, string State, string Account)
    {
        /// <summary>
        /// The blank check comes before the length, so a missing field gives false instead of
        /// throwing. It also ensures that the link is not null when its start and end are compared,
        /// exactly and by case.
        /// </summary>
        public bool IsSound => new[] { ClientId, RedirectUri, State, Account }.All(text => !string.IsNullOrWhiteSpace(text) && text.Length <= 512)
            && RedirectUri.StartsWith("com.orvanedale.", StringComparison.Ordinal) && RedirectUri.EndsWith(RedirectPath, StringComparison.Ordinal);
    }
}
