/*
 * Opens a sheet for the app that a store link names by its "id", and lets the player install or
 * start it through the launcher. Show looks the app up, hands launcher, app and referrer to the
 * new page, and Fill then writes the texts and starts the picture downloads. ChooseKey decides
 * from the launcher's answer which of the two keys is seen. However the sheet closes,
 * SystemEvents.TellReturn runs once through its Closed event.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>The page of a game in the store.</summary>
public sealed class StorePage : Behaviour
{
    [Field] private PhoneSheet sheet = null!;
    [Field] private Image icon = null!;
    [Field] private Text title = null!;
    [Field] private Text description = null!;
    [Field] private Text sender = null!;
    [Field] private Node installKey = null!;
    [Field] private Node openKey = null!;
    [Field] private List<RawImage> pictures = [];
    private Launcher launcher = null!;
    private InstalledApp app = null!;
    private string referrer = "";

    /// <returns>Whether the link names a game that the store has.</returns>
    public static bool Show(Launcher launcher, Uri link)
    {
        var query = System.Web.HttpUtility.ParseQueryString(link.Query);
        if (InstalledApp.ByPackageId(query["id"]) is not { } app)
        {
            Log.Warning("The store has no such application.");
            // No sheet opens on this path, so no Closed event would tell the return.
            SystemEvents.TellReturn();
            return false;
        }

        var page = PhoneSheet.Show<StorePage>("Prefabs/Phone/Store");
        (page.launcher, page.app, page.referrer) = (launcher, app, query["referrer"] ?? "");
        page.Fill();
        return true;
    }

    public void Install()
    {
        launcher.Install(app, referrer);
        // Asks the launcher again, so the open key replaces the install key only if the app now
        // counts as installed.
        ChooseKey();
    }

    public void Open()
    {
        // Closing comes first, so the return is told before the other app starts.
        sheet.Close();
        launcher.Start(app);
    }

    protected override void OnDestroyed()
    {
        // Load decodes these textures for this page alone, so they end with it.
        foreach (var picture in pictures) Destroy(picture.Texture as Texture);
    }

    private void Fill()
    {
        (icon.Sprite, title.Content, description.Content) = (app.Icon, app.Name, Terms.Translate("Phone/about_" + app.Game));
        var campaign = System.Web.HttpUtility.ParseQueryString(referrer);
        // If utm_source leads to no app, the running one is named as the sender.
        sender.Content = (InstalledApp.ByPackageId(campaign["utm_source"]) ?? InstalledApp.Running).Name;
        sheet.Closed += SystemEvents.TellReturn;
        ChooseKey();
        // Not awaited, so the page shows at once; file numbers start at 1, so pictures[0] gets
        // store_1.jpg.
        for (var i = 0; i < pictures.Count; i++) _ = Load(pictures[i], $"https://orvanedale.example/promo/{app.Game}/store_{i + 1}.jpg");
    }

    private void ChooseKey()
    {
        installKey.SetActive(!launcher.IsInstalled(app));
        openKey.SetActive(launcher.IsInstalled(app));
    }

    private static async Task Load(RawImage picture, string address)
    {
        var answer = await new WebRequest(address).Send();
        // The page may be gone by the time the answer comes, and its picture with it.
        if (!answer.IsSuccess || picture == null) return;

        picture.Texture = Texture.Decode(answer.Bytes, mipmaps: true);
        picture.Node.SetActive(picture.Texture != null);
    }
}
