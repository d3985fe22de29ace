using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The intent that has last brought the application to the front.</summary>
public sealed class Intent_Android
{
    private readonly NativeObject intent = CommonHelper_Android.Instance!.Context.CallForObject("getIntent")!;

    private Intent_Android() { }

    public static Intent_Android GetLaunchIntent() => new();

    public bool HasExtra(string key) => intent.Call<bool>("hasExtra", key);

    public string? GetStringExtra(string key) => intent.Call<string?>("getStringExtra", key);

    public int GetIntExtra(string key, int defaultValue) => intent.Call<int>("getIntExtra", key, defaultValue);

    public long GetLongExtra(string key, long defaultValue) => intent.Call<long>("getLongExtra", key, defaultValue);
}
