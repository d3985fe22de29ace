namespace Orvane.Services;

/// <summary>Opens the sister games, or their pages in the store.</summary>
public interface IAppOpener
{
    void OpenApp(GameplaySkuType gameplay);
    bool IsAppInstalled(GameplaySkuType gameplay);
    void OpenStore(GameplaySkuType gameplay, string referrerSource);
    void OpenStore(ApplicationInfoDto applicationInfo, string referrerSource);
    bool IsAppInstalled(ApplicationInfoDto appInfo);
    void OpenApp(ApplicationInfoDto appInfo);
}
