using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>Colours that go well together, by what they are for. Rows run from light or far to dark or near.</summary>
internal sealed record Scheme(string Name, SKColor[] Sky, SKColor[] Far, SKColor[] Ground, SKColor[] Water, SKColor[] Leaf, SKColor[] Accent, SKColor Light, SKColor Dark)
{
    public static readonly Scheme[] All =
    [
        Of("dawn", "8f7ab0 d98fa3 f5b395 fbdca8", "b99ac2 8f78b0 655890", "86a873 4f7f6e 2f5c58", "e6b3b4 a78fbe 6d6ca6", "a8c66c 5f9e68 2f6b55", "e8604c f3a64a f7d36e c85a7c", "fff4dd", "2b2647"),
        Of("noon", "5fb3cf 93cfd9 c4e6dc f2f3d8", "b4d0b4 83b09c 558b88", "bdd472 84b660 45875a", "a5dbd3 56afbb 2a7a94", "b9d36b 6fae5c 35774f", "e4553f f4a93f f9d864 4b6fb5", "fffaf0", "24424f"),
        Of("sunset", "5a3f7d b4517e ee7f5f fcc56f", "c0607c 85467a 523566", "df9550 ae6048 70404a", "f6b072 c2687a 6f4a86", "d0b45c 86884a 4b5c48", "d8403f f5a03f fbdc7c 3f8f8b", "ffefcf", "2e1f3f"),
        Of("night", "151a42 243068 3a4c8f 6276b4", "51639f 374884 222d60", "3f7a78 2a555f 183643", "7f97cc 4a60a4 2b3a72", "7cc09c 43907f 245f60", "f6cf65 f09a5b d8648a 9cd8cf", "fdf3cf", "0f1230"),
        Of("autumn", "8cb9bd c6d9c4 f3e6bd fbd49a", "cfa57c a17659 714d42", "e2a048 bd6434 823f2e", "b5d0c4 7ba9ac 4a7b88", "e9b24a cf6a31 8f4130", "c73e2d ee8f35 f7c757 6f8445", "fff3da", "3b2426"),
        Of("winter", "7f9cc9 aebfe0 e3d6ec fbe7e3", "c3cde8 97a9d3 6d82b6", "eaf1fb d5dff2 acbee2", "c9daf0 93b1dc 5f80b9", "9cc0b0 558f84 2f6063", "c9414b ea915f f6cd70 8a5c94", "fffdf8", "2c3560"),
        Of("spring", "93ccd2 c5e4d4 fbeed2 fbd0cb", "c2dab0 93bf97 629b87", "cfe085 93c36c 50935b", "c3e6df 7fc1c4 4592a3", "bfd873 74b266 3a7d57", "ef6f7c fbb0ab fbd266 9a7cc0", "fffaf2", "34485a"),
        Of("tropic", "16808d 3fb0a5 93d6b0 f6eda9", "7fc4a0 3f9a8c 1f6a74", "e9d28c b3bf5c 5a9152", "8fdccb 35a8ab 14697f", "a9d35f 43a160 14664f", "f2624b f9a73e fbdc5f d94f8a", "fff8e0", "0f3a4a"),
        Of("clay", "d9735a e79a72 f3c192 fbe3bb", "d18d74 a8604f 713c3c", "e3b06d b97b4a 7a4b3a", "a7cfc4 5f9f9d 2f6a72", "a9bf72 66925f 36624f", "b23b45 ee8d3e f7cb62 2f7f86", "fff4e2", "3a1f2c"),
    ];

    /// <summary>A colour between two others: 0 is the first, 1 the second.</summary>
    public static SKColor Mix(SKColor first, SKColor second, float part)
    {
        byte Of(byte from, byte to) => (byte)(from + (to - from) * part);
        return new SKColor(Of(first.Red, second.Red), Of(first.Green, second.Green), Of(first.Blue, second.Blue));
    }

    public static Scheme Of(string name, string sky, string far, string ground, string water, string leaf, string accent, string light, string dark) =>
        new(name, Parse(sky), Parse(far), Parse(ground), Parse(water), Parse(leaf), Parse(accent), SKColor.Parse(light), SKColor.Parse(dark));

    private static SKColor[] Parse(string colors) => [.. colors.Split(' ').Select(SKColor.Parse)];
}
