using Orvane.Engine;

namespace Orvane.Library;

public interface IFirstRunInfo
{
    bool IsFirstRun { get; set; }
}

public class FirstRunInfo : OrvaneObject, IFirstRunInfo
{
    private const string IS_FIRST_RUN_KEY = "IsFirstRun_KEY";

    public bool IsFirstRun
    {
        get => Preferences.GetInt(IS_FIRST_RUN_KEY, 1) != 0;
        set => Preferences.SetInt(IS_FIRST_RUN_KEY, value ? 1 : 0);
    }
}

[AutoRegister]
public class FirstRunInfoService : OrvaneService<IFirstRunInfo>
{
    public override Type[] Interfaces { get; } = [typeof(IFirstRunInfo)];

    protected override void OnStart() => Service = new FirstRunInfo();
}
