using System.Numerics;

namespace Orvane.Engine.Drawing;

/// <summary>Tells the assets how pictures, sprites, shaders and materials are read.</summary>
internal static class DrawingAssets
{
    private static readonly string[] Pictures = [".png", ".jpg", ".webp", ".svg", ".ktx2"];

    public static void Register()
    {
        Assets.Register<Surface>(ReadTexture, static (texture, file) => Renew((Texture)texture, ReadTexture(file)), Pictures);
        Assets.Register(ReadTexture, static (texture, file) => Renew(texture, ReadTexture(file)), Pictures);
        Assets.Register(ReadSprite, static (sprite, file) => Renew(sprite.Texture, ReadSprite(file).Texture), Pictures);
        Assets.Register(static file => new Interface.StyleText(file.ReadText()), null, ".css");
        Assets.Register(static file => new ShaderFunctions(file.ReadText()), null, ".glsli");
        Assets.Register(ReadAtlas, null, ".json");
        Assets.Register(ReadMaterial, static (material, file) => Fill(material, file, AssetValue.OfJson(file)), ".json");
        Assets.Register(static file => new Shader(Path.GetFileName(file.Name), ReadShader(file)), static (shader, file) => shader.Renew(ReadShader(file)), ".glsl");
    }

    private static Texture ReadTexture(AssetFile file)
    {
        if (file.FullPath.EndsWith(".svg", StringComparison.Ordinal)) return ReadSprite(file).Texture;

        var (bytes, name) = (file.ReadBytes(), Path.GetFileName(file.Name));
        if (!ImageFile.IsWhole(bytes) || ImageFile.GetFacts(bytes) is not { } facts)
            return Texture.Decode(bytes, name, mipmaps: true) ?? throw new AssetException($"{file.ShownPath}: this is no PNG, JPEG, WebP or KTX 2 picture.");

        return new Texture(facts.Width, facts.Height, Decode, mipmaps: true) { Name = name };

        // On another thread as a rule. What is damaged within is told there, and leaves an empty picture.
        MadePixels Decode()
        {
            if (ImageFile.Decode(bytes) is { } image) return MadePixels.Of(image);

            Log.Error($"{file.ShownPath}: this picture is damaged.");
            return new MadePixels(new byte[facts.ByteCount], Copies: null);
        }
    }

    private static Sprite ReadSprite(AssetFile file)
    {
        var name = Path.GetFileName(file.Name);
        if (!file.FullPath.EndsWith(".svg", StringComparison.Ordinal)) return new Sprite(ReadTexture(file)) { Name = name };

        try
        {
            return DrawnImage.FromSvg(file.ReadText(), name);
        }
        catch (Exception exception) when (exception is FormatException or System.Xml.XmlException)
        {
            throw new AssetException($"{file.ShownPath}: {exception.Message}", exception);
        }
    }

    private static void Renew(Texture texture, Texture renewed)
    {
        texture.Resize(renewed.Width, renewed.Height, renewed.Format);
        renewed.Pixels.CopyTo(texture.Pixels);
        texture.Upload();
        EngineObject.DestroyNow(renewed);
    }

    /// <summary>An atlas lists its sprites by path: { "sprites": ["Sprites/avatars/avatar_0", …] }.</summary>
    private static SpriteAtlas ReadAtlas(AssetFile file)
    {
        var value = AssetValue.OfJson(file);
        var list = value.Find("sprites") ?? throw new AssetException($"{file.ShownPath}({value.Line}): an atlas has a list of sprites: \"sprites\": [\"Sprites/…\"].");
        return new SpriteAtlas(list.Children.Select(item => Assets.Load<Sprite>(item.Text ?? "")
            ?? throw new AssetException($"{file.ShownPath}({item.Line}): there is no sprite '{item.Text}'{Assets.HintFor(item.Text ?? "", typeof(Sprite))}"))) { Name = Path.GetFileName(file.Name) };
    }

    /// <summary>A material names its shader, and values for some of its properties: { "shader": "Lit", "_Color": "#0F7B87" }.</summary>
    private static Material ReadMaterial(AssetFile file)
    {
        var value = AssetValue.OfJson(file);
        var name = value.Find("shader") ?? throw new AssetException($"{file.ShownPath}({value.Line}): a material begins with its shader: \"shader\": \"…\".");
        var shader = Shader.Find(name.Text ?? "") ?? throw new AssetException($"{file.ShownPath}({name.Line}): there is no shader '{name.Text}'.");
        var material = new Material(shader) { Name = Path.GetFileName(file.Name) };
        Fill(material, file, value);
        return material;
    }

    private static void Fill(Material material, AssetFile file, AssetValue value)
    {
        foreach (var member in value.Children)
        {
            if (member.Name == "shader") continue;

            var text = member.Text ?? "";
            if (member.Name == "queue" && int.TryParse(text, out var queue)) material.Queue = queue;
            else if (member.Name == "keywords") foreach (var keyword in text.Split(' ', StringSplitOptions.RemoveEmptyEntries)) material.EnableKeyword(keyword);
            else if (!member.Name.EndsWith("_ST", StringComparison.Ordinal) && !material.HasProperty(member.Name))
                throw new AssetException($"{file.ShownPath}({member.Line}): shader '{material.Shader.Name}' has no property '{member.Name}'.");
            else if (Color.TryParse(text, out var color)) material.SetColor(member.Name, color);
            else if (text.Split(',').Length is var count && FieldReader.Numbers(text, count) is { } numbers)
                material.SetVector(member.Name, new Vector4(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)));
            else
                material.SetTexture(member.Name, Assets.Load<Surface>(text)
                    ?? throw new AssetException($"{file.ShownPath}({member.Line}): '{member.Name}': there is no picture '{text}'{Assets.HintFor(text, typeof(Surface))}"));
        }
    }

    private static ShaderSource ReadShader(AssetFile file)
    {
        try
        {
            return new ShaderSource(Path.GetFileName(file.Name), file.ReadText());
        }
        catch (FormatException exception)
        {
            throw new AssetException($"{file.ShownPath}: {exception.Message}", exception);
        }
    }
}
