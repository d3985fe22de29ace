namespace Orvane.Commons;

public class Deprecated_PrefsList<T>(string key, bool loadNow = false)
    : Deprecated_PrefsCollection<List<T>>(new Deprecated_ListParser<T>("||"), key, loadNow);
