/*
 * Loads the pixels of a texture into one array, row after row, and answers reads and writes from
 * that array. The overloads for coordinates, points and colours lead to an index into it. Apply
 * hands the array to the texture and uploads it; Refresh replaces the array with what the texture
 * holds, so edits that should last need Apply first.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>A picture whose pixels are at hand as numbers. Rows count from the bottom; changes reach the picture with <see cref="Apply"/>.</summary>
public sealed class CustomPixelImage(Texture texture)
{
    private Color[] pixels = texture.GetPixels();

    public CustomPixelImage(int width, int height) : this(new Texture(width, height)) { }

    public CustomPixelImage(IntVector2 size) : this(size.x, size.y) { }

    public Texture Texture { get; } = texture;
    public int Width { get; } = texture.Width;
    public int Height { get; } = texture.Height;
    public IntVector2 Size => new(Width, Height);

    public static implicit operator Texture(CustomPixelImage image) => image.Texture;

    public Color GetColor(int index) => pixels[index];
    public Color GetColor(int x, int y) => pixels[IndexOf(x, y)];
    public Color GetColor(IntVector2 at) => GetColor(at.x, at.y);

    /// <summary>
    /// The cast turns a negative number into a huge one, so one comparison checks both ends: -1
    /// becomes 4294967295 and fails.
    /// </summary>
    public bool Contains(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;
    public bool Contains(IntVector2 at) => Contains(at.x, at.y);
    public bool Contains(float x, float y) => x >= 0 && x < Width && y >= 0 && y < Height;

    public void SetColor(int index, Color color) => pixels[index] = color;
    public void SetColor(int x, int y, Color color) => SetColor(IndexOf(x, y), color);
    public void SetColor(IntVector2 at, Color color) => SetColor(at.x, at.y, color);

    public void SetRGB(int index, Color color) => pixels[index] = color with { A = pixels[index].A };
    public void SetRGB(int x, int y, Color color) => SetRGB(IndexOf(x, y), color);
    public void SetRGB(IntVector2 at, Color color) => SetRGB(at.x, at.y, color);

    public void SetA(int index, float alpha) => pixels[index] = pixels[index] with { A = alpha };
    public void SetA(int x, int y, float alpha) => SetA(IndexOf(x, y), alpha);
    public void SetA(IntVector2 at, float alpha) => SetA(at.x, at.y, alpha);

    /// <summary>With an alpha of 0 to 255.</summary>
    public void SetA(int index, int alpha) => SetA(index, alpha / 255f);

    /// <summary>
    /// A whole number picks this overload: alpha 1 stores 1/255, while 1f stores 1.
    /// </summary>
    public void SetA(int x, int y, int alpha) => SetA(IndexOf(x, y), alpha);
    public void SetA(IntVector2 at, int alpha) => SetA(at.x, at.y, alpha);

    public void SetA(int index, Color color) => SetA(index, color.A);
    public void SetA(int x, int y, Color color) => SetA(x, y, color.A);
    public void SetA(IntVector2 at, Color color) => SetA(at, color.A);

    public void Apply()
    {
        Texture.SetPixels(pixels);
        Texture.Upload();
    }

    public void Refresh() => pixels = Texture.GetPixels();

    /// <summary>
    /// Does not check the range of x: with a Width of 10, (10, 0) gives 10, which is the pixel (0,
    /// 1). Ask Contains first where a point may lie outside.
    /// </summary>
    private int IndexOf(int x, int y) => x + y * Width;
}
