/*
 * Describes an art by a line of text and finds its picture through its id. Parse builds the
 * description and touches no file; the first use of Sprite then reads the file named after the id,
 * deciphers it and makes a sprite of it. Failures on the way are logged and give null.
 */
using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

public interface IArtInfo
{
    int RemoteID { get; }
    string ID { get; }

    /// <summary>The art's picture, loaded when it is first asked for; none when there is none on the device.</summary>
    Sprite? Sprite { get; }

    bool IsPremium { get; }
    bool IsSandbox { get; }
    bool IsSpriteAvailable { get; }
}

/// <summary>An art in the form of the oldest versions: a line of text, and its enciphered picture in a file.</summary>
public class RemoteArtInfo : IArtInfo
{
    private const string REMOTE_ART_LOCAL_SAVE_FORMAT = "{0}/RA_{1}.dat";
    private const string SEPARATOR = ",";

    private Sprite? _sprite;

    public int RemoteID { get; init; }
    public required string ID { get; init; }
    public int Version { get; init; }
    public bool IsPremium { get; init; }
    public bool IsSandbox { get; init; }

    /// <summary>
    /// Asks the disk at each call, so the answer follows a file that is saved or removed later.
    /// </summary>
    public bool IsSpriteAvailable => File.Exists(PicturePath);

    /// <summary>
    /// Only a loaded sprite is kept. After a failure the field is still null, and the next use
    /// tries the file again.
    /// </summary>
    public Sprite? Sprite => _sprite ??= LoadSprite();

    private string PicturePath => string.Format(REMOTE_ART_LOCAL_SAVE_FORMAT, PersistentData.Folder, ID);

    /// <summary>Reads "remote id, id, version, premium or 0"; none when the line is none of these.</summary>
    public static RemoteArtInfo? Parse(string line)
    {
        // "7,cat_1,2,0" gives remote id 7, id "cat_1", version 2 and not premium. Commas at either
        // end are cut off first, and parts after the fourth are ignored. The id is checked because
        // it becomes part of a file path.
        if (line.Trim(SEPARATOR[0]).Split(SEPARATOR) is [var remoteID, var id, var version, var premium, ..]
            && ContentReader.IsSafe(id) && TryRead(remoteID, out var remote) && TryRead(version, out var number) && TryRead(premium, out var isPremium))
            return new RemoteArtInfo { RemoteID = remote, ID = id, Version = number, IsPremium = isPremium != 0 };

        OVL.Error("Remote art parsing failed !");
        return null;
    }

    public override string ToString() => string.Join(SEPARATOR, RemoteID, ID, Version, IsPremium);

    private static bool TryRead(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private Sprite? LoadSprite()
    {
        try
        {
            if (!IsSpriteAvailable)
            {
                OVL.Error("Image was not saved od disk !");
                return null;
            }

            var texture = new Texture(64, 64) { Name = "RemoteArt_Preview", Filter = Filter.Point };
            // With the width as pixels per unit the sprite is one unit wide, whatever the size of
            // the picture.
            if (texture.Load(new SimpleAes().DecryptRc2(File.ReadAllBytes(PicturePath))))
                return new Sprite(texture, pivot: Vector2.Zero, pixelsPerUnit: texture.Width) { Name = "RemoteArt_Preview_Sprite" };

            // No sprite takes over the texture here, so it has to be destroyed before null is
            // returned.
            EngineObject.Destroy(texture);
            OVL.Error("Cannot load saved remote art!");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or CryptographicException or InvalidOperationException)
        {
            OVL.Error($"Something went wrong! {exception.Message}");
        }

        return null;
    }
}
