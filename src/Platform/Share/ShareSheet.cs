using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>What sharing means on a desk: a picture or a page goes into a file, and the text to the clipboard.</summary>
public sealed class ShareSheet : Behaviour
{
    [Field] private PhoneSheet sheet = null!;
    [Field] private RawImage picture = null!;
    [Field] private Text message = null!;

    /// <summary>The picture's size, until there is news.</summary>
    [Field] private Text status = null!;

    [Field] private List<Node> onlyWithPicture = [];
    [Field] private Node copy = null!;
    [Field] private Node save = null!;
    [Field] private LocalisedLabel saveLabel = null!;
    private byte[] png = [];
    private string? page;
    private string? savedFile;
    private bool isSaving;

    public void Offer(byte[]? pngFile, string text, Action closed)
    {
        (message.Content, page) = SharedWords.Of(text);
        sheet.Closed += closed;
        foreach (var node in onlyWithPicture) node.SetActive(pngFile is not null);
        save.SetActive(pngFile is not null || page is not null);
        copy.SetActive(page is null);
        if (page is not null) saveLabel.Term = "Phone/save_page";
        if (pngFile is not null) _ = ShowPicture(png = pngFile);
    }

    public void CopyText()
    {
        SystemActions.Clipboard = message.Content;
        Tell(Terms.Translate("Phone/copied"));
    }

    public void SaveFile()
    {
        if (!isSaving) _ = Save();
    }

    protected override void OnDestroyed() => Destroy(picture.Texture as Texture);

    private async Task ShowPicture(byte[] file)
    {
        if (await Jobs.Run(() => ImageFile.Decode(file)) is not { } image || this == null) return;

        var texture = new Texture(image.Width, image.Height, mipmaps: true) { Filter = Filter.Trilinear };
        texture.Load(image, file: file);
        picture.Texture = texture;
        picture.Node.SetActive(true);
        if (status.Content == "") Tell(string.Format(Terms.Translate("Phone/picture_size"), image.Width, image.Height));
    }

    private async Task Save()
    {
        isSaving = true;
        try
        {
            // Without a dialog, a second click would otherwise leave a second copy.
            if (await SystemActions.AskWhereToSave(savedFile ?? SuggestFile()) is not { } file) return;

            var content = page is null ? png : await LoadPage(page);
            await Jobs.Run(() => Files.Write(file, content));
            savedFile = file;
            Tell(string.Format(Terms.Translate("Phone/saved"), file));
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            Tell(string.Format(Terms.Translate(page is null ? "Phone/not_saved" : "Phone/page_not_saved"), reason.Message));
        }
        finally
        {
            isSaving = false;
        }
    }

    /// <summary>A name that is free: without a dialog nobody is asked before a file is replaced.</summary>
    private string SuggestFile()
    {
        var (folder, ending) = page is null ? (Environment.SpecialFolder.MyPictures, "png") : (Environment.SpecialFolder.MyDocuments, "html");
        var stem = Path.Combine(SystemActions.FolderOf(folder), InstalledApp.Family);
        return Enumerable.Range(1, int.MaxValue).Select(number => $"{stem} {number}.{ending}").First(file => !File.Exists(file));
    }

    /// <summary>In the player's language, and without links that would lead nowhere.</summary>
    private static async Task<byte[]> LoadPage(string address)
    {
        var response = await new WebRequest(Network.Resolve(address) + "?alone") { Headers = [new("Accept-Language", Terms.Language)], Timeout = 5 }.Send();
        return response.IsSuccess ? response.Bytes : throw new IOException(response.Error);
    }

    private void Tell(string news)
    {
        if (this != null) status.Content = news;
    }
}
