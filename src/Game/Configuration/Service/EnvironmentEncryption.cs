using System.Security.Cryptography;
using System.Text;

namespace Orvane.Configuration;

/// <summary>
/// The form of the environment files: 16 random bytes, then AES-CBC of a JSON text, padded by PKCS#7. Whoever builds
/// the application writes them and finds the key here.
/// </summary>
public static class EnvironmentEncryption
{
    private const int VectorLength = 16;
    private const string KeyFileName = "env-key.bytes";

    public static byte[] Encrypt(byte[] plain, byte[] key)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return [.. aes.IV, .. aes.EncryptCbc(plain, aes.IV)];
    }

    public static string Decrypt(byte[] data, byte[] key)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(data.AsSpan(VectorLength), data.AsSpan(0, VectorLength)));
    }

    /// <summary>The key from the process environment, else from the user's folder, else from the build server's.</summary>
    public static byte[] LoadKeyFromEnvironment()
    {
        if (Setting("ORVANE_ENV_KEY_B64") is { } key) return Convert.FromBase64String(key);

        var defaultPath = Setting("ORVANE_ENV_KEY_PATH") ?? Path.Combine(
            global::System.Environment.GetFolderPath(global::System.Environment.SpecialFolder.UserProfile),
            ".orvane",
            "Pelmora",
            KeyFileName);
        if (File.Exists(defaultPath)) return File.ReadAllBytes(defaultPath);

        if (Setting("GITHUB_WORKSPACE") is { } workspace && Path.Combine(workspace, KeyFileName) is var path && File.Exists(path))
        {
            Console.WriteLine($"[EnvKey] Loaded key from GITHUB_WORKSPACE file: {path}");
            return File.ReadAllBytes(path);
        }

        throw new InvalidOperationException(
            $"Env key not found. Set ORVANE_ENV_KEY_B64 (CI) or place the key at '{defaultPath}' (local).");
    }

    private static string? Setting(string name) =>
        global::System.Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;
}
